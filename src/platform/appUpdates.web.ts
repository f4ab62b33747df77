/*
 * Plays through an update in the browser: check asks for an offer, download fetches an image to
 * have real progress to report and then deletes the offer, and restart reloads the page.
 */
import { settings } from "../settings";
import type { AppUpdates } from "./appUpdatesTypes";

/**
 * Resolving replaces the last part of the path, so /a/events becomes /a/update.
 */
const offer = settings.eventsUrl && new URL("update", settings.eventsUrl).href;

/** A page is as new as its server; browsers only play through the updates that the local servers offer. */
export const appUpdates: AppUpdates = {
  async check() {
    if (!offer) return null;
    const { update } = await (await fetch(offer)).json();
    return (
      update && { isMandatory: Boolean(update.mandatory), description: String(update.description ?? "") }
    );
  },

  async download(onProgress) {
    const { body, headers } = await fetch(`${settings.speedTestHost}/testspeed/1mb.jpeg`);
    // Without the header this is 0, so onProgress must cope with a total of 0.
    const total = Number(headers.get("Content-Length"));
    const reader = body?.getReader();
    let received = 0;
    for (let part = await reader?.read(); part?.value; part = await reader?.read()) {
      received += part.value.length;
      onProgress(received, total);
    }
    await fetch(offer, { method: "DELETE" });
  },

  restart: async () => location.reload(),
};
