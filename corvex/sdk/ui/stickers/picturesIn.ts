import { unzipSync } from "fflate";

interface PackedPicture {
  name: string;
  unpack: () => Uint8Array;
}

/** The limit for the unpacked size. It is far more than a pack needs, but fits into the memory of a phone. */
const largestPack = 100_000_000;

const picture = /^[^/\\]+\.(png|jpe?g|gif|webp)$/i;

/** Hidden files that operating systems add to folders. */
const hidden = /^(\.|Thumbs\.db$)/i;

/**
 * The pictures of a sticker archive. Each is unpacked by its `unpack`. Throws if the archive contains files outside
 * the folder, or files that are neither pictures nor hidden.
 */
export function picturesIn(archive: Uint8Array, folder: string): PackedPicture[] {
  const paths: string[] = [];
  let size = 0;
  unzipSync(archive, {
    filter: ({ name, originalSize }) => {
      paths.push(name);
      size += originalSize;
      return false;
    },
  });
  if (size > largestPack) throw new Error("The archive is too large");

  const start = `${folder}/`;
  const names = paths
    .filter((path) => path !== start)
    .map((path) => (path.startsWith(start) ? path.slice(start.length) : ""))
    .filter((name) => !hidden.test(name) || /[/\\]/.test(name));
  if (!names.length || !names.every((name) => picture.test(name)))
    throw new Error("The archive holds no stickers");

  return names.map((name) => ({
    name,
    unpack: () => {
      const content = unzipSync(archive, { filter: (file) => file.name === start + name })[start + name];
      if (!content?.length) throw new Error("The archive is damaged");
      return content;
    },
  }));
}
