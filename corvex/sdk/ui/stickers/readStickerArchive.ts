import { unzipSync } from "fflate";

interface PackedPicture {
  name: string;
  unpack: () => Uint8Array;
}

/** The limit for the unpacked size. It is far more than a pack needs, but fits into the memory of a phone. */
const MAX_UNPACKED_BYTES = 100_000_000;

const picturePattern = /^[^/\\]+\.(png|jpe?g|gif|webp)$/i;

/** Hidden files that operating systems add to folders. */
const hiddenFilePattern = /^(\.|Thumbs\.db$)/i;

/**
 * Lists the pictures of a sticker archive, each with a function that unpacks it. Throws if the archive is too large,
 * has no pictures, or contains files outside the folder or files that are neither pictures nor hidden.
 */
export function readStickerArchive(archive: Uint8Array, folder: string): PackedPicture[] {
  const paths: string[] = [];
  let size = 0;
  unzipSync(archive, {
    filter: ({ name, originalSize }) => {
      paths.push(name);
      size += originalSize;
      return false;
    },
  });
  if (size > MAX_UNPACKED_BYTES) throw new Error("The archive is too large");

  const folderPrefix = `${folder}/`;
  const names = paths
    .filter((path) => path !== folderPrefix)
    .map((path) => (path.startsWith(folderPrefix) ? path.slice(folderPrefix.length) : ""))
    .filter((name) => !hiddenFilePattern.test(name) || /[/\\]/.test(name));
  if (!names.length || !names.every((name) => picturePattern.test(name)))
    throw new Error("The archive holds no stickers");

  return names.map((name) => ({
    name,
    unpack: () => {
      const content = unzipSync(archive, { filter: (file) => file.name === folderPrefix + name })[
        folderPrefix + name
      ];
      if (!content?.length) throw new Error("The archive is damaged");
      return content;
    },
  }));
}
