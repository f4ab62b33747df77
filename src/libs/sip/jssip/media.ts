import type { CallMedia } from "./CallMedia";

export const media: CallMedia = {
  openMicrophone: () => navigator.mediaDevices.getUserMedia({ audio: true }),

  closeMicrophone(stream) {
    for (const track of stream.getTracks()) track.stop();
  },

  play(connection) {
    const audio = new Audio();
    connection.addEventListener("track", ({ track, streams: [stream] }) => {
      audio.srcObject = stream ?? new MediaStream([track]);
      // Refused only on a page that nobody has touched yet, where no call begins.
      audio.play().catch(() => {});
    });
    return () => {
      audio.pause();
      audio.srcObject = null;
    };
  },

  watchNetwork(onChange) {
    const report = () => onChange(navigator.onLine);
    addEventListener("online", report);
    addEventListener("offline", report);
    const first = navigator.onLine ? undefined : setTimeout(report);
    return () => {
      clearTimeout(first);
      removeEventListener("online", report);
      removeEventListener("offline", report);
    };
  },
};
