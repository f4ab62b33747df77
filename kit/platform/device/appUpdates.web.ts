/*
 * Simulates an update over HTTP: `check` reads the offer, `download` reads the file only to report
 * progress and then deletes the offer, and `restart` reloads the page.
 */
import type { AppUpdates, UpdateSimulation } from "./appUpdatesTypes";

/** Browsers always load the latest version. This simulates updates, which the local servers offer. */
export const createAppUpdates = ({ offerUrl, downloadUrl }: UpdateSimulation): AppUpdates => ({
  async check() {
    if (!offerUrl) return null;
    const { update } = await (await fetch(offerUrl)).json();
    return (
      update && { isMandatory: Boolean(update.mandatory), description: String(update.description ?? "") }
    );
  },

  async download(onProgress) {
    const { body, headers } = await fetch(downloadUrl);
    // A missing header gives null, which becomes 0, the total for an unknown size.
    const total = Number(headers.get("Content-Length"));
    const reader = body?.getReader();
    let received = 0;
    // The last read has no value and ends the loop, as does a response without a body.
    for (let chunk = await reader?.read(); chunk?.value; chunk = await reader?.read()) {
      received += chunk.value.length;
      onProgress(received, total);
    }
    // Reached only after the reads have succeeded, so a broken download leaves the offer in place.
    await fetch(offerUrl, { method: "DELETE" });
  },

  restart: async () => location.reload(),
});
