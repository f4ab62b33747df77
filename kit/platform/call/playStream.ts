/** Plays the sound of a call in browsers; phones do so by themselves. Returns a function that stops it. */
export function playStream(stream: MediaStream): () => void {
  const audio = new Audio();
  audio.srcObject = stream;
  // Rejected only before the first user interaction with the page, and calls start later.
  audio.play().catch(() => {});
  return () => {
    audio.pause();
    audio.srcObject = null;
  };
}
