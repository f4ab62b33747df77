import type { CameraType } from "./deviceTypes";

/** The minimums are low, so that cameras with a low resolution also work. */
export const videoConstraints = (camera: CameraType) => ({
  facingMode: camera,
  width: { min: 500, ideal: 1280 },
  height: { min: 300, ideal: 720 },
  frameRate: { ideal: 30 },
});
