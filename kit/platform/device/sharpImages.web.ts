const scale = Math.min(3, Math.ceil(window.devicePixelRatio));
const suffix = scale > 1 ? `@${scale}x` : "";

/** Milliseconds in which the first screens load what they show themselves. */
const firstScreens = 2000;

const kept: HTMLImageElement[] = [];
let begin: () => void;
const begun = new Promise<void>((resolve) => {
  begin = resolve;
});

/** Has all icons at hand from now on, so that no button is empty when the connection is lost. */
export const keepIcons = () => {
  setTimeout(begin, firstScreens);
};

const idle = () => new Promise((resolve) => (window.requestIdleCallback ?? setTimeout)(resolve));

const online = () =>
  new Promise((resolve) => {
    if (navigator.onLine) resolve(null);
    else window.addEventListener("online", resolve, { once: true });
  });

/** One after the other, so that nothing else waits for them. */
async function keep(addresses: string[]) {
  await begun;
  for (const address of addresses) {
    await idle();
    await online();
    const image = new Image();
    image.src = address;
    kept.push(image);
    // One that does not arrive is loaded by the screen that shows it.
    await image.decode().catch(() => {});
  }
}

/** Browsers are handed the smallest size of each picture; the larger ones lie beside it. */
export function sharpImages<Images extends object>(images: Images): Images {
  const files = Object.values(images) as { uri: string }[];
  for (const image of files) image.uri = image.uri.replace(/\.\w+$/, (ending) => suffix + ending);
  // Photos are larger than all icons together.
  void keep(files.map(({ uri }) => uri).filter((uri) => uri.endsWith(".png")));
  return images;
}
