/*
 * Changes the avatar in two requests: the first uploads the picture, the second sets the uploaded
 * file on the account. Each is an action with its own loading and error text, and the second
 * starts only if the first has succeeded. At the end the store receives the user from the server's
 * answer, and then the caller is notified.
 */
import { continuePress, getPressNumber } from "kit/layers/stackingOrder";
import type { PickedFile } from "kit/platform/files/pickedFile";
import { uploadFields, uploadFile } from "../../../../api/files";
import { RefusedError } from "../../../../api/request";
import { updateAvatar } from "../../../../api/user";
import { useAction } from "../../../../common/hooks/useAction";
import { useAlerts } from "../../../../common/hooks/useAlerts";
import { useTexts } from "../../../../languages/useTexts";
import { useAuthenticatedData, useStoreActions } from "../../../../store/hooks";

/** Returns a function that uploads a picture and sets it as the agent's avatar. */
export function useAvatarUpdate(onAvatarChanged: () => void) {
  const texts = useTexts();
  const { showError } = useAlerts();
  const { changeAuthenticatedData } = useStoreActions();
  const session = useAuthenticatedData();
  // A RefusedError gets the text of the step that failed; anything else, such as a lost
  // connection, gets the general text.
  const createErrorHandler = (rejectionText: string) => (error: unknown) =>
    showError(error instanceof RefusedError ? rejectionText : texts.ALERT_MESSAGE_ERROR_GENERAL_TEXT);

  const { run: changeAvatar } = useAction(
    async (file: string) => {
      // Without a session there is neither a token nor a user ID to send.
      if (!session) return;
      const { user } = await updateAvatar(session.token, session.user.uid, file);
      // Keeps the token and replaces only the user, before the callback starts a reload.
      changeAuthenticatedData({ token: session.token, user });
      onAvatarChanged();
    },
    {
      loading: { look: "TELESALE_TABS_MORE", text: texts.TELESALE_TABS_MORE_LOADING_CHANGE_AVATAR_TEXT },
      onError: createErrorHandler(texts.TELESALE_TABS_MORE_CHANGE_AVATAR_ERROR_TEXT),
    },
  );

  const { run: upload } = useAction(
    async (picture: PickedFile) => {
      if (!session) return;
      // Read before the upload, as later presses could change it meanwhile. continuePress then
      // ties the second step to the press that began the first.
      const pressNumber = getPressNumber();
      const fields = uploadFields(picture, `avatar/${session.user.uid}`);
      const { file } = await uploadFile(session.token, fields);
      await continuePress(pressNumber, () => changeAvatar(file));
    },
    {
      loading: { look: "TELESALE_TABS_MORE", text: texts.TELESALE_TABS_MORE_LOADING_UPLOAD_TEXT },
      onError: createErrorHandler(texts.TELESALE_TABS_MORE_UPLOAD_ERROR_TEXT),
    },
  );

  return upload;
}
