/*
 * Collects the theme's image files under their keys and passes them through imagesForScreen before
 * the theme uses them.
 */
import { imagesForScreen } from "kit/platform/device/imagesForScreen";
import type { ImageSourcePropType } from "react-native";

/**
 * The bundler resolves each `require` at build time, so the paths have to be literal strings and
 * cannot be put together from a name.
 */
const files = {
  IMAGE_AVATAR: require("../../static/images/classic/avatar.png"),
  IMAGE_COMMENT: require("../../static/images/classic/comment.png"),
  IMAGE_EMOJI: require("../../static/images/classic/emoji.png"),
  IMAGE_IMAGE: require("../../static/images/classic/image.png"),
  IMAGE_LIKE: require("../../static/images/classic/like.png"),
  IMAGE_LIKED: require("../../static/images/classic/liked.png"),
  IMAGE_PICTURE: require("../../static/images/classic/picture.png"),
  IMAGE_SEND: require("../../static/images/classic/send.png"),
  IMAGE_X: require("../../static/images/classic/x.png"),
};

/**
 * The type takes its keys from `files`, so a new image needs an entry there and nothing here.
 */
export const images: Record<keyof typeof files, ImageSourcePropType> = imagesForScreen(files);
