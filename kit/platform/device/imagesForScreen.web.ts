const scale = Math.min(3, Math.ceil(window.devicePixelRatio));
const suffix = scale > 1 ? `@${scale}x` : "";

/** Milliseconds before the preloading starts, so that it does not delay the images of the first screens. */
const PRELOAD_DELAY_MS = 2000;

const preloadedImages: HTMLImageElement[] = [];
let startPreloading: () => void;
const preloadingStarted = new Promise<void>((resolve) => {
  startPreloading = resolve;
});

/** Preloads all icons, so that buttons still show them after the connection is lost. */
export const preloadIcons = () => {
  setTimeout(startPreloading, PRELOAD_DELAY_MS);
};

const waitUntilIdle = () => new Promise((resolve) => (window.requestIdleCallback ?? setTimeout)(resolve));

const waitUntilOnline = () =>
  new Promise((resolve) => {
    if (navigator.onLine) resolve(null);
    else window.addEventListener("online", resolve, { once: true });
  });

/** Preloads the icons one by one, so that they do not delay other requests. */
async function preload(urls: string[]) {
  await preloadingStarted;
  for (const url of urls) {
    await waitUntilIdle();
    await waitUntilOnline();
    const image = new Image();
    image.src = url;
    preloadedImages.push(image);
    // If an icon fails to load, the screen that renders it retries.
    await image.decode().catch(() => {});
  }
}

/**
 * Changes the URLs of images to the files for the screen's pixel density. By default, browsers load the smallest ones.
 */
export function imagesForScreen<Images extends object>(images: Images): Images {
  const files = Object.values(images) as { uri: string }[];
  for (const image of files) image.uri = image.uri.replace(/\.\w+$/, (ending) => suffix + ending);
  // Photos are not preloaded: they are larger than all icons together.
  void preload(files.map(({ uri }) => uri).filter((uri) => uri.endsWith(".png")));
  return images;
}
