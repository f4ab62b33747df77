import type { CameraType } from "./deviceTypes";

/** Video constraints with low minimums, so that simple cameras work, too. */
export const videoConstraints = (camera: CameraType) => ({
  facingMode: camera,
  width: { min: 500, ideal: 1280 },
  height: { min: 300, ideal: 720 },
  frameRate: { ideal: 30 },
});
