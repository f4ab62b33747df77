/** Lets the agent hear a stream, in a browser; phones play what they receive by themselves. Returns what ends it. */
export function playStream(stream: MediaStream): () => void {
  const audio = new Audio();
  audio.srcObject = stream;
  // Refused only on a page that nobody has touched yet, where no call begins.
  audio.play().catch(() => {});
  return () => {
    audio.pause();
    audio.srcObject = null;
  };
}
