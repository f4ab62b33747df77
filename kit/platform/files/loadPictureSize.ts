import { Image } from "react-native";
import type { PictureSize } from "./pickedFile";

/** Loads the size of a picture from the device or the network. Resolves with null if the picture cannot be loaded. */
export const loadPictureSize = (uri: string): Promise<PictureSize | null> =>
  new Promise((resolve) => {
    Image.getSize(
      uri,
      (width, height) => resolve({ width, height }),
      () => resolve(null),
    );
  });
