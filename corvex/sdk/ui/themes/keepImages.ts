import type { KeepImages } from "./keepImagesTypes";

/** Phones have them with the application. */
export const keepImages: KeepImages = () => {};
