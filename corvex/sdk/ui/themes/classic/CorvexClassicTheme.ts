import { callStyles } from "./calls";
import { chatStyles } from "./chat";
import { conversationStyles } from "./conversations";
import { drawingStyles } from "./drawing";
import { fileStyles } from "./files";
import { frameStyles } from "./frame";
import { galleryStyles } from "./gallery";
import { images } from "./images";
import { peopleStyles } from "./people";
import { stickerStyles } from "./stickers";

/** All styles, element props and pictures of the SDK's screens. */
export const CorvexClassicTheme = {
  ...images,
  ...frameStyles,
  ...conversationStyles,
  ...callStyles,
  ...chatStyles,
  ...fileStyles,
  ...drawingStyles,
  ...galleryStyles,
  ...peopleStyles,
  ...stickerStyles,
};
