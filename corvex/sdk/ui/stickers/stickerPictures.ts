import { createPictureStore } from "kit/platform/files/pictureStore";

/** The downloaded packs: each is a folder that is named by the pack's `catId`. */
export const stickerPictures = createPictureStore("stickers");
