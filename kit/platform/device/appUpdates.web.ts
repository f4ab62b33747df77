import type { AppUpdates, UpdateTrial } from "./appUpdatesTypes";

/** Browsers always load the latest version. This simulates updates, which the local servers offer. */
export const createAppUpdates = ({ offerUrl, downloadUrl }: UpdateTrial): AppUpdates => ({
  async check() {
    if (!offerUrl) return null;
    const { update } = await (await fetch(offerUrl)).json();
    return (
      update && { isMandatory: Boolean(update.mandatory), description: String(update.description ?? "") }
    );
  },

  async download(onProgress) {
    const { body, headers } = await fetch(downloadUrl);
    const total = Number(headers.get("Content-Length"));
    const reader = body?.getReader();
    let received = 0;
    for (let part = await reader?.read(); part?.value; part = await reader?.read()) {
      received += part.value.length;
      onProgress(received, total);
    }
    await fetch(offerUrl, { method: "DELETE" });
  },

  restart: async () => location.reload(),
});
