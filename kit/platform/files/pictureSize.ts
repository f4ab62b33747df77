import { Image } from "react-native";
import type { PictureSize } from "./pickedFile";

/** The size of a picture on the device or the network; null when it cannot be read. */
export const pictureSize = (uri: string): Promise<PictureSize | null> =>
  new Promise((resolve) => {
    Image.getSize(
      uri,
      (width, height) => resolve({ width, height }),
      () => resolve(null),
    );
  });
