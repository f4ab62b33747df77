import { authenticationInputs, authenticationStyles } from "./authentication";
import { commonInputs, commonStyles } from "./common";
import { fieldInputs, fieldStyles } from "./fields";
import { images } from "./images";
import { overlayInputs, overlayStyles } from "./overlays";
import { pickerInputs, pickerStyles } from "./pickers";
import { sharedProps, sharedStyles } from "./shared";

/** What an agent can see before the login; see `loadAreas`. */
export const beforeLogin = {
  ...images,
  ...sharedStyles,
  ...sharedProps,
  ...commonStyles,
  ...commonInputs,
  ...fieldStyles,
  ...fieldInputs,
  ...pickerStyles,
  ...pickerInputs,
  ...overlayStyles,
  ...overlayInputs,
  ...authenticationStyles,
  ...authenticationInputs,
};
