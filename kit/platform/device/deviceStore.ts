import * as SecureStore from "expo-secure-store";
import { asyncStore } from "./asyncStore";
import type { DeviceStore } from "./deviceStoreTypes";

const installedKey = "KEY_INSTALLED";

/** Stores the values of `secretKeys` in the phone's keystore and all others in plain storage. */
export function createDeviceStore(secretKeys: readonly string[]): DeviceStore {
  /**
   * Clears the keystore at the first start after an installation. iPhones keep it when an application is removed, and
   * the next owner of the phone must not be logged in as the previous one.
   */
  async function clearEarlierInstallation() {
    const [installed] = await asyncStore.read([installedKey]);
    if (!installed) {
      await Promise.all(secretKeys.map((key) => SecureStore.deleteItemAsync(key)));
      await asyncStore.write([[installedKey, "true"]]);
    }
  }

  let clearPromise: Promise<void> | undefined;

  function waitForKeystore(): Promise<void> {
    clearPromise ??= clearEarlierInstallation().catch((error) => {
      clearPromise = undefined;
      throw error;
    });
    return clearPromise;
  }

  const isSecret = (key: string) => secretKeys.includes(key);

  return {
    async read(keys) {
      const plainKeys = keys.filter((key) => !isSecret(key));
      const plainTexts = plainKeys.length > 0 ? await asyncStore.read(plainKeys) : [];
      return Promise.all(
        keys.map(async (key) => {
          if (!isSecret(key)) {
            return plainTexts[plainKeys.indexOf(key)] ?? null;
          }
          await waitForKeystore();
          return SecureStore.getItemAsync(key);
        }),
      );
    },

    async write(pairs) {
      for (const [key, text] of pairs.filter(([key]) => isSecret(key))) {
        await waitForKeystore();
        await SecureStore.setItemAsync(key, text);
      }
      const plainPairs = pairs.filter(([key]) => !isSecret(key));
      if (plainPairs.length > 0) {
        await asyncStore.write(plainPairs);
      }
    },

    async remove(keys) {
      await Promise.all(keys.filter(isSecret).map((key) => SecureStore.deleteItemAsync(key)));
      const plainKeys = keys.filter((key) => !isSecret(key));
      if (plainKeys.length > 0) {
        await asyncStore.remove(plainKeys);
      }
    },
  };
}
