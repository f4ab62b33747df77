/*
 * Turns values into JSON text and back around a device store that works on lists of keys.
 * Single-key methods pass a list of one, and the multi-key methods match keys with values or texts
 * by position.
 */
import { createDeviceStore } from "kit/platform/device/deviceStore";
import { type StorageKey, StorageKeys } from "../constants/StorageKeys";

export const deviceStore = createDeviceStore([StorageKeys.KEY_AUTHENTICATION_DATA]);

type StoredValue = object | string | number | boolean | null;

/** Stores small values on the device as JSON. */
export const KeyValueStorage = {
  async set({ key, value }: { key: StorageKey; value: StoredValue }): Promise<void> {
    await deviceStore.write([[key, JSON.stringify(value)]]);
  },

  /**
   * Resolves with null if nothing is stored. Rejects if the stored JSON is invalid, whereas `multiGet` returns null
   * then.
   */
  async get<Value = unknown>({ key }: { key: StorageKey }): Promise<Value | null> {
    const [text] = await deviceStore.read([key]);
    return parse(text);
  },

  async remove({ key }: { key: StorageKey }): Promise<void> {
    await deviceStore.remove([key]);
  },

  async multiSet({ keys, values }: { keys: StorageKey[]; values: StoredValue[] }): Promise<void> {
    // Values are paired with keys by index, so both arrays need the same order and length.
    await deviceStore.write(keys.map((key, index) => [key, JSON.stringify(values[index])]));
  },

  async multiGet<Values extends Partial<Record<StorageKey, unknown>> = Record<StorageKey, unknown>>({
    keys,
  }: {
    keys: StorageKey[];
  }): Promise<{ [Key in keyof Values]: Values[Key] | null }> {
    const texts = await deviceStore.read(keys);
    // Each text is parsed on its own, so one damaged entry becomes null and the others are still
    // returned.
    const entries = keys.map((key, index) => [key, parseOrNull(texts[index])]);
    return Object.fromEntries(entries);
  },

  async multiRemove({ keys }: { keys: StorageKey[] }): Promise<void> {
    await deviceStore.remove(keys);
  },
};

/**
 * Missing and empty text both give null. Stored falsy values survive, because their JSON is not
 * empty: 0 is stored as "0", which is truthy text.
 */
function parse(text: string | null | undefined) {
  return text ? JSON.parse(text) : null;
}

function parseOrNull(text: string | null | undefined) {
  try {
    return parse(text);
  } catch {
    return null;
  }
}
