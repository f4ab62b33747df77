import type { CameraType } from "./deviceTypes";

/** A camera that can do less than is wished for still takes part. */
export const pictureOf = (camera: CameraType) => ({
  facingMode: camera,
  width: { min: 500, ideal: 1280 },
  height: { min: 300, ideal: 720 },
  frameRate: { ideal: 30 },
});
