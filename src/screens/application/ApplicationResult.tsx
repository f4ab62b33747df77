/*
 * Renders the outcome of a KYC application as one of two texts, chosen from `kyc.verified`, above
 * a column of buttons. Refreshing, reading more and logging out are left to the parent through
 * callbacks, while the language sheet and the deletion of a pending application are handled here.
 * After a confirmation, the deletion removes the application on the server, ends the SDK sessions
 * and starts the session again with a user that has no `kyc`.
 */
import { useScreenTitle } from "kit/hooks/useScreenTitle";
import { Touchable } from "kit/layers/Touchable";
import { RefreshControl } from "kit/platform/input/RefreshControl";
import { Image, ScrollView, Text, View } from "react-native";
import { deleteKyc } from "../../api/kyc";
import type { UserKyc } from "../../api/records/user";
import { getUserInfo } from "../../api/user";
import { useAction } from "../../common/hooks/useAction";
import { useAlerts } from "../../common/hooks/useAlerts";
import { useLanguageSheet } from "../../common/hooks/useLanguageSheet";
import { useTexts } from "../../languages/useTexts";
import { useSessionService } from "../../services/session/useSessionService";
import { useAuthenticatedData } from "../../store/hooks";
import { useTheme } from "../../themes/useTheme";

interface Props {
  kyc: UserKyc;
  /**
   * Called when the agent pulls the content down. `refreshing` is fixed at false below, so any
   * sign of loading has to come from the parent.
   */
  onRefresh: () => void;
  onReadMorePressed: () => void;
  onLogoutButtonPressed: () => void;
}

/** Shows whether the agent's KYC application is pending or rejected, with buttons for the next steps. */
export function ApplicationResult({ kyc, onRefresh, onReadMorePressed, onLogoutButtonPressed }: Props) {
  const texts = useTexts();
  const theme = useTheme();
  const session = useAuthenticatedData();
  const sessionService = useSessionService();
  const { showError, showInformation, confirm } = useAlerts();
  const openLanguageSheet = useLanguageSheet("APPLICATION_UNVERIFIED");

  const { run: remakeKyc } = useAction(
    async () => {
      // Without a session there is no token to delete with, so the action ends silently.
      if (!session) return;
      // When the catch finds `kyc` gone from the user, it swallows the error and the steps below
      // run as after a plain success. When `kyc` is still there, the first error is thrown again.
      // If `getUserInfo` itself rejects, its error takes the place of the first one and the action
      // fails as well.
      await deleteKyc(session.token, kyc.id).catch(async (error) => {
        // If only the response was lost, the KYC application is already deleted, and a retry would be rejected. So this
        // is an error only if the server still has the KYC application.
        if ((await getUserInfo(session.token)).user.kyc) throw error;
      });
      // Runs only once the deletion is settled, so a failed attempt leaves the SDK sessions as
      // they were.
      sessionService.endSdkSessions();
      showInformation(texts.APPLICATION_UNVERIFIED_DELETE_KYC_SUCCESS_TITLE_TEXT);
      // Builds a copy without `kyc` instead of deleting the key, because `session` comes from the
      // store and must not be changed in place.
      const { kyc: _, ...user } = session.user;
      // No area is passed, so the choice of the next screen is left to `startSession`. For a user
      // without `kyc`, the tests expect the application form.
      await sessionService.startSession({ token: session.token, user });
    },
    {
      loading: { look: "APPLICATION_UNVERIFIED", text: texts.APPLICATION_UNVERIFIED_DELETE_KYC_LOADING_TEXT },
      // The error itself is not looked at: a refusal by the server and a lost connection lead to
      // the same message.
      onError: () => showError(texts.APPLICATION_UNVERIFIED_DELETE_KYC_ERROR_TITLE_TEXT),
    },
  );

  // Only an explicit 0 or false means rejected. With `undefined` or an empty string both
  // comparisons hold and the application counts as pending; a plain truthiness test would tell
  // these agents that they had been rejected.
  const isPending = kyc.verified !== 0 && kyc.verified !== false;

  return (
    <View style={theme.APPLICATION_UNVERIFIED_CONTENT_BLOCK_STYLE}>
      <ScrollView
        style={theme.SCREEN_BODY_BLOCK_STYLE}
        showsVerticalScrollIndicator={false}
        refreshControl={<RefreshControl refreshing={false} onRefresh={onRefresh} />}
      >
        <View style={theme.APPLICATION_UNVERIFIED_CONTENT_CONTAINER_STYLE}>
          {isPending ? <Pending /> : <Rejected notes={kyc.notes} />}
          <Touchable
            style={theme.APPLICATION_UNVERIFIED_LOGOUT_BUTTON_BLOCK_STYLE}
            onPress={onLogoutButtonPressed}
          >
            <Text style={theme.APPLICATION_UNVERIFIED_LOGOUT_BUTTON_TEXT_STYLE}>
              {texts.APPLICATION_UNVERIFIED_LOGOUT_BUTTON_TITLE_TEXT}
            </Text>
          </Touchable>
          {isPending ? (
            <Touchable
              style={theme.APPLICATION_UNVERIFIED_REMAKE_BUTTON_BLOCK_STYLE}
              onPress={() =>
                confirm(texts.APPLICATION_UNVERIFIED_DELETE_KYC_COMFIRMATION_TITLE_TEXT, remakeKyc)
              }
            >
              <Text style={theme.APPLICATION_UNVERIFIED_REMAKE_BUTTON_TEXT_STYLE}>
                {texts.APPLICATION_UNVERIFIED_REMAKE_BUTTON_TITLE_TEXT}
              </Text>
            </Touchable>
          ) : null}
          <Touchable
            style={theme.APPLICATION_UNVERIFIED_CHANGE_LANGUAGE_BUTTON_BLOCK_STYLE}
            onPress={openLanguageSheet}
          >
            <Text style={theme.APPLICATION_UNVERIFIED_CHANGE_LANGUAGE_BUTTON_TEXT_STYLE}>
              {texts.APPLICATION_UNVERIFIED_CHANGE_LANGUAGE_TITLE_TEXT}
            </Text>
          </Touchable>
          <Touchable
            style={theme.APPLICATION_UNVERIFIED_READ_MORE_BUTTON_BLOCK_STYLE}
            onPress={onReadMorePressed}
          >
            <Text style={theme.APPLICATION_UNVERIFIED_READ_MORE_BUTTON_TEXT_STYLE}>
              {texts.APPLICATION_UNVERIFIED_READ_MORE_TITLE_TEXT}
            </Text>
            <Image
              source={theme.IMAGE_DOUBLE_ANGLES_UP}
              style={theme.APPLICATION_UNVERIFIED_READ_MORE_BUTTON_IMAGE_STYLE}
            />
          </Touchable>
        </View>
      </ScrollView>
    </View>
  );
}

/**
 * Calls `useScreenTitle` itself, as `Rejected` does, so that the ref belongs to the heading that
 * is really shown and is attached when that heading mounts.
 */
function Pending() {
  const texts = useTexts();
  const theme = useTheme();
  const title = useScreenTitle();
  return (
    <>
      <Text
        ref={title}
        accessibilityRole="header"
        style={theme.APPLICATION_UNVERIFIED_PENDING_CONGRAT_TEXT_STYLE}
      >
        {texts.APPLICATION_UNVERIFIED_PENDING_CONGRAT_TEXT.toUpperCase()}
      </Text>
      <Text style={theme.APPLICATION_UNVERIFIED_PENDING_RESULT_TEXT_STYLE}>
        {texts.APPLICATION_UNVERIFIED_PENDING_RESULT_TEXT.toUpperCase()}
      </Text>
      <Text style={theme.APPLICATION_UNVERIFIED_PENDING_MESSAGE_TEXT_STYLE}>
        {texts.APPLICATION_UNVERIFIED_PENDING_MESSAGE_TEXT}
      </Text>
      <Text style={theme.APPLICATION_UNVERIFIED_PENDING_APPOINTMENT_TEXT_STYLE}>
        {texts.APPLICATION_UNVERIFIED_PENDING_HINT_TEXT}
      </Text>
    </>
  );
}

/**
 * `notes` may be missing. The fallback then leaves the label alone on the line, where the template
 * string would otherwise print "undefined" as the reason.
 */
function Rejected({ notes }: Pick<UserKyc, "notes">) {
  const texts = useTexts();
  const theme = useTheme();
  const title = useScreenTitle();
  return (
    <>
      <Text
        ref={title}
        accessibilityRole="header"
        style={theme.APPLICATION_UNVERIFIED_REJECTED_CONDOLATORY_TEXT_STYLE}
      >
        {texts.APPLICATION_UNVERIFIED_REJECTED_CONDOLATORY_TEXT.toUpperCase()}
      </Text>
      <Text style={theme.APPLICATION_UNVERIFIED_REJECTED_RESULT_TEXT_STYLE}>
        {texts.APPLICATION_UNVERIFIED_REJECTED_RESULT_TEXT.toUpperCase()}
      </Text>
      <Text style={theme.APPLICATION_UNVERIFIED_REJECTED_REASON_TEXT_STYLE}>
        {`${texts.APPLICATION_UNVERIFIED_REJECTED_REASON_TEXT} ${notes ?? ""}`}
      </Text>
    </>
  );
}
