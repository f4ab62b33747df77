/*
 * Gives calls the microphone, sound, network state and visibility of a browser. The watchers and
 * `play` return a function that ends what they started.
 */
import { playStream } from "kit/platform/call/playStream";
import type { CallMedia } from "./CallMedia";

export const media: CallMedia = {
  openMicrophone: () => navigator.mediaDevices.getUserMedia({ audio: true }),

  closeMicrophone(stream) {
    for (const track of stream.getTracks()) track.stop();
  },

  play(connection) {
    let stop = () => {};
    connection.addEventListener("track", ({ track, streams: [stream] }) => {
      // A further track replaces the sound that is playing, so only the last one needs stopping.
      stop();
      stop = playStream(stream ?? new MediaStream([track]));
    });
    return () => stop();
  },

  watchNetwork(onChange) {
    const report = () => onChange(navigator.onLine);
    addEventListener("online", report);
    addEventListener("offline", report);
    // No event reports a state that already exists. The timeout delivers it after `watchNetwork`
    // has returned.
    const first = navigator.onLine ? undefined : setTimeout(report);
    return () => {
      clearTimeout(first);
      removeEventListener("online", report);
      removeEventListener("offline", report);
    };
  },

  watchForeground(onChange) {
    const report = () => onChange(document.visibilityState === "visible");
    report();
    document.addEventListener("visibilitychange", report);
    return () => document.removeEventListener("visibilitychange", report);
  },
};
