import { unzipSync } from "fflate";

interface PackedPicture {
  name: string;
  unpack: () => Uint8Array;
}

/** Bytes: far more than any pack needs, and less than a phone has. */
const largestPack = 100_000_000;

const picture = /^[^/\\]+\.(png|jpe?g|gif|webp)$/i;

/** Files that computers add by themselves. */
const hidden = /^(\.|Thumbs\.db$)/i;

/**
 * The pictures of an archive, to be unpacked one by one. Throws when the archive holds anything but pictures in
 * the one folder.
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
