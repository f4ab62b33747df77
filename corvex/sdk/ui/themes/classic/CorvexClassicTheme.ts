import { conversationStyles } from "./conversations";
import { frameStyles } from "./frame";
import { images } from "./images";

/** Every style, element property and picture that a screen of the SDK names. */
export const CorvexClassicTheme = { ...images, ...frameStyles, ...conversationStyles };
