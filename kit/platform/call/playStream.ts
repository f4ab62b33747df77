/**
 * Plays the sound of a call. Only for browsers: phones do so by themselves. Returns a function that stops the sound.
 */
export function playStream(stream: MediaStream): () => void {
  const audio = new Audio();
  audio.srcObject = stream;
  // Browsers reject this only before the user has interacted with the page. Calls start later than that.
  audio.play().catch(() => {});
  return () => {
    audio.pause();
    audio.srcObject = null;
  };
}
