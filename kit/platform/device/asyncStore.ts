/*
 * Reads, writes and removes several texts at a time in `AsyncStorage`.
 */
import AsyncStorage from "@react-native-async-storage/async-storage";
import type { DeviceStore } from "./deviceStoreTypes";

export const asyncStore: DeviceStore = {
  async read(keys) {
    const texts = new Map(await AsyncStorage.multiGet(keys));
    // Results follow the order of `keys`, so callers can match them by position. A missing key
    // gives null.
    return keys.map((key) => texts.get(key) ?? null);
  },
  async write(pairs) {
    await AsyncStorage.multiSet(pairs.map(([key, text]) => [key, text]));
  },
  async remove(keys) {
    await AsyncStorage.multiRemove(keys);
  },
};
