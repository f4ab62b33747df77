/*
 * Exercises the storage on top of the AsyncStorage and SecureStore modules imported here, whose
 * contents outlive a simulated restart. Each test obtains its storage from `restartApplication`,
 * so no module state carries over from the test before, and the stores are emptied first.
 */
import AsyncStorage from "@react-native-async-storage/async-storage";
import * as SecureStore from "expo-secure-store";
import type { KeyValueStorage as Storage } from "./KeyValueStorage";

const sessionKey = "KEY_AUTHENTICATION_DATA";
const languageKey = "KEY_LANGUAGE_TYPE";
const themeKey = "KEY_THEME_TYPE";

/** Simulates a restart of the application: reloads the modules and keeps the stored data. */
function restartApplication(): typeof Storage {
  // After the reset, `require` builds a new device store. The two `doMock` calls hand it the same
  // store instances as before; otherwise the reloaded modules could get fresh ones without the
  // saved data.
  jest.resetModules();
  jest.doMock("@react-native-async-storage/async-storage", () => AsyncStorage);
  jest.doMock("expo-secure-store", () => SecureStore);
  return require("./KeyValueStorage").KeyValueStorage;
}

beforeEach(async () => {
  await AsyncStorage.clear();
  await SecureStore.deleteItemAsync(sessionKey);
});

test("a new installation starts empty, even if the keystore still holds an earlier session", async () => {
  // Only the keystore is filled and AsyncStorage stays empty, which is how a reinstallation looks.
  await SecureStore.setItemAsync(sessionKey, '{"token":"of the last owner"}');
  const storage = restartApplication();
  expect(await storage.multiGet({ keys: [languageKey, themeKey, sessionKey] })).toEqual({
    [languageKey]: null,
    [themeKey]: null,
    [sessionKey]: null,
  });
});

test("values survive a restart, and the session is stored only in the keystore", async () => {
  const storage = restartApplication();
  await storage.multiSet({ keys: [sessionKey, languageKey], values: [{ token: "abc" }, { type: "en" }] });
  await storage.set({ key: "KEY_USER_GUIDE", value: 5 });
  // All entries are searched, so the token would be found under whatever key it was stored.
  expect(JSON.stringify(await AsyncStorage.multiGet(await AsyncStorage.getAllKeys()))).not.toContain("abc");

  const restarted = restartApplication();
  expect(await restarted.multiGet({ keys: [languageKey, sessionKey, themeKey] })).toEqual({
    [languageKey]: { type: "en" },
    [sessionKey]: { token: "abc" },
    [themeKey]: null,
  });
  expect(await restarted.get({ key: "KEY_USER_GUIDE" })).toBe(5);

  await restarted.remove({ key: sessionKey });
  expect(await restarted.get({ key: sessionKey })).toBeNull();
  expect(await restarted.get({ key: languageKey })).toEqual({ type: "en" });
});

test("get rejects if the stored JSON is invalid", async () => {
  const storage = restartApplication();
  // Written directly to AsyncStorage, because `set` serializes its values and cannot produce
  // broken JSON.
  await AsyncStorage.setItem(themeKey, "{broken");
  await expect(storage.get({ key: themeKey })).rejects.toThrow(SyntaxError);
});

test("get rejects after a storage error, and a retry works", async () => {
  const storage = restartApplication();
  // Only the first read fails. The retry on the same instance shows that the failure is not
  // remembered.
  jest.mocked(AsyncStorage.multiGet).mockRejectedValueOnce(new Error("disk full"));
  await expect(storage.get({ key: sessionKey })).rejects.toThrow("disk full");
  expect(await storage.get({ key: sessionKey })).toBeNull();
});
