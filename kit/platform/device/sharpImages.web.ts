const scale = Math.min(3, Math.ceil(window.devicePixelRatio));
const suffix = scale > 1 ? `@${scale}x` : "";

/** Milliseconds before the preloading starts, so that it does not delay the images of the first screens. */
const firstScreens = 2000;

const kept: HTMLImageElement[] = [];
let begin: () => void;
const begun = new Promise<void>((resolve) => {
  begin = resolve;
});

/** Preloads all icons, so that buttons still show them after the connection is lost. */
export const keepIcons = () => {
  setTimeout(begin, firstScreens);
};

const idle = () => new Promise((resolve) => (window.requestIdleCallback ?? setTimeout)(resolve));

const online = () =>
  new Promise((resolve) => {
    if (navigator.onLine) resolve(null);
    else window.addEventListener("online", resolve, { once: true });
  });

/** Preloads the icons one by one, so that they do not delay other requests. */
async function keep(addresses: string[]) {
  await begun;
  for (const address of addresses) {
    await idle();
    await online();
    const image = new Image();
    image.src = address;
    kept.push(image);
    // If an icon fails to load, the screen that renders it retries.
    await image.decode().catch(() => {});
  }
}

/** Selects the image files for the pixel density of the screen. Browsers get the URL of the smallest one. */
export function sharpImages<Images extends object>(images: Images): Images {
  const files = Object.values(images) as { uri: string }[];
  for (const image of files) image.uri = image.uri.replace(/\.\w+$/, (ending) => suffix + ending);
  // Photos are not preloaded: they are larger than all icons together.
  void keep(files.map(({ uri }) => uri).filter((uri) => uri.endsWith(".png")));
  return images;
}
