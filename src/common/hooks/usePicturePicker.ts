import { useTrackVisibility } from "kit/hooks/useTrackVisibility";
import { continuePress, getPressNumber } from "kit/layers/stackingOrder";
import type { PickedFile } from "kit/platform/files/pickedFile";
import { pickPicture } from "kit/platform/files/pickMedia";
import type { PictureSource } from "kit/platform/files/pickMediaTypes";
import { Config } from "../../Config";
import {
  mediaErrorText,
  requestCameraPermissions,
  requestGalleryPermissions,
} from "../../helpers/mediaPermissions";
import { useTexts } from "../../languages/useTexts";
import { useAction } from "./useAction";
import { useActionSheet } from "./useActionSheet";
import { useAlerts } from "./useAlerts";

interface PicturePickerTexts {
  title: string;
  camera: string;
  gallery: string;
  cancel: string;
  tooBig: string;
}

const { MAX_IMAGE_WIDTH, MAX_IMAGE_HEIGHT, MAX_IMAGE_SIZE } = Config.UPLOAD;

/**
 * Lets the agent take a picture or choose one from the gallery. `onPicked` receives the picture, scaled down to the
 * maximum size for uploads. It does not run if the agent cancels or if an error was shown.
 *
 *     const choosePicture = usePicturePicker();
 *     <Touchable onPress={() => choosePicture(sheetTexts, (picture) => updateAvatar(picture))} />
 */
export function usePicturePicker() {
  const texts = useTexts();
  const { showError } = useAlerts();
  const openSheet = useActionSheet();
  const trackVisibility = useTrackVisibility();

  const { run: pick } = useAction(
    async (source: PictureSource, tooBigText: string, onPicked: (picture: PickedFile) => void) => {
      const checkStillVisible = trackVisibility();
      await (source === "camera" ? requestCameraPermissions() : requestGalleryPermissions());
      // The phone's camera would cover a call that has started meanwhile.
      if (!checkStillVisible()) return;
      const picture = await pickPicture(source, { width: MAX_IMAGE_WIDTH, height: MAX_IMAGE_HEIGHT });
      if (!picture) return;
      if (picture.size > MAX_IMAGE_SIZE) showError(tooBigText);
      else onPicked(picture);
    },
    { onError: (error) => showError(mediaErrorText(texts, error)) },
  );

  return (sheet: PicturePickerTexts, onPicked: (picture: PickedFile) => void) => {
    const press = getPressNumber();
    const choose = (source: PictureSource) => () =>
      pick(source, sheet.tooBig, (picture) => continuePress(press, () => onPicked(picture)));
    openSheet(
      sheet.title,
      [
        { title: sheet.camera, onPress: choose("camera") },
        { title: sheet.gallery, onPress: choose("gallery") },
      ],
      sheet.cancel,
    );
  };
}
