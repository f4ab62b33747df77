import { createPictureStore } from "kit/platform/files/pictureStore";

/** The downloaded sticker packs. The folder of a pack is named after its `catId`. */
export const stickerStore = createPictureStore("stickers");
