import type { PickedPicture } from "kit/platform/files/pickedFile";

/** A picture that a test's agent chooses. */
export const testPicture: PickedPicture = {
  uri: "data:image/png;base64,iVBORw0KGgo=",
  mimeType: "image/png",
  name: "picture.png",
  size: 8,
  width: 1,
  height: 1,
};
