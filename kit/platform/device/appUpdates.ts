/*
 * Finds, downloads and starts updates through `expo-updates`, and ignores the simulation settings.
 */
import * as Updates from "expo-updates";
import type { AppUpdates, UpdateSimulation } from "./appUpdatesTypes";

export const createAppUpdates = (_simulation: UpdateSimulation): AppUpdates => ({
  async check() {
    if (!Updates.isEnabled) return null;
    const { isAvailable, manifest } = await Updates.checkForUpdateAsync();
    if (!isAvailable) return null;
    // Not every manifest has metadata. Without it, the update is optional and its description is
    // empty.
    const metadata: { mandatory?: string; description?: string } =
      "metadata" in manifest ? manifest.metadata : {};
    // The flag arrives as text, so only exactly "true" makes an update mandatory.
    return { isMandatory: metadata.mandatory === "true", description: metadata.description ?? "" };
  },

  async download(onProgress) {
    // Phones report a fraction, not the number of bytes.
    const subscription = Updates.addUpdatesStateChangeListener(({ context }) =>
      onProgress(Math.round(context.downloadProgress * 100), 100),
    );
    // The listener is removed even if the download fails, and the error still reaches the caller.
    try {
      await Updates.fetchUpdateAsync();
    } finally {
      subscription.remove();
    }
  },

  restart: () => Updates.reloadAsync(),
});
