import AsyncStorage from "@react-native-async-storage/async-storage";
import * as SecureStore from "expo-secure-store";
import type { KeyValueStorage as Storage } from "./KeyValueStorage";

const session = "KEY_AUTHENTICATION_DATA";
const language = "KEY_LANGUAGE_TYPE";
const theme = "KEY_THEME_TYPE";

/** Simulates a restart of the application: reloads the modules and keeps the stored data. */
function restart(): typeof Storage {
  jest.resetModules();
  jest.doMock("@react-native-async-storage/async-storage", () => AsyncStorage);
  jest.doMock("expo-secure-store", () => SecureStore);
  return require("./KeyValueStorage").KeyValueStorage;
}

beforeEach(async () => {
  await AsyncStorage.clear();
  await SecureStore.deleteItemAsync(session);
});

test("a new installation starts empty, also when the keystore still holds an earlier session", async () => {
  await SecureStore.setItemAsync(session, '{"token":"of the last owner"}');
  const storage = restart();
  expect(await storage.multiGet({ keys: [language, theme, session] })).toEqual({
    [language]: null,
    [theme]: null,
    [session]: null,
  });
});

test("values survive a restart, and the session is stored only in the keystore", async () => {
  const storage = restart();
  await storage.multiSet({ keys: [session, language], values: [{ token: "abc" }, { type: "en" }] });
  await storage.set({ key: "KEY_USER_GUIDE", value: 5 });
  expect(JSON.stringify(await AsyncStorage.multiGet(await AsyncStorage.getAllKeys()))).not.toContain("abc");

  const restarted = restart();
  expect(await restarted.multiGet({ keys: [language, session, theme] })).toEqual({
    [language]: { type: "en" },
    [session]: { token: "abc" },
    [theme]: null,
  });
  expect(await restarted.get({ key: "KEY_USER_GUIDE" })).toBe(5);

  await restarted.remove({ key: session });
  expect(await restarted.get({ key: session })).toBeNull();
  expect(await restarted.get({ key: language })).toEqual({ type: "en" });
});

test("get rejects if the stored JSON is invalid", async () => {
  const storage = restart();
  await AsyncStorage.setItem(theme, "{broken");
  await expect(storage.get({ key: theme })).rejects.toThrow(SyntaxError);
});

test("get rejects after a storage error, and a retry works", async () => {
  const storage = restart();
  jest.mocked(AsyncStorage.multiGet).mockRejectedValueOnce(new Error("disk full"));
  await expect(storage.get({ key: session })).rejects.toThrow("disk full");
  expect(await storage.get({ key: session })).toBeNull();
});
