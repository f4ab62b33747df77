/** The URLs for stickers, uploads and directions, on the servers that the host application has set. */
export const createLinkConstants = ({ fileHost, mapsPage }: { fileHost: string; mapsPage: string }) => ({
  LINK_API_URL_STICKER: `${fileHost}/sticker/`,
  LINK_API_URL_UPLOAD_FILE: `${fileHost}/api/uploadmessagefile`,
  /** The page takes the destination in the query parameter `daddr`, and the start in `saddr`. */
  LINK_GOOGLE_MAP_WEB: mapsPage,
});

export const limitConstants = {
  /** In bytes. */
  LIMIT_MAX_FILE_SIZE: 20_000_000,
} as const;
