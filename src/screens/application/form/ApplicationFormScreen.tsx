/*
 * Owns the entered data and the current step of the application form and hands both to
 * ApplicationForm, which reports changes back through callbacks. The data exists only after
 * useApplicant has run its callback; until then, and during each refresh, NoAccountBlock is shown
 * instead. A recorded video takes another path: it arrives as an app event, is measured, and then
 * goes through the same setter as typed text.
 */
import { describeFile } from "kit/platform/files/describeFile";
import { useState } from "react";
import { View } from "react-native";
import { Config } from "../../../Config";
import { useAppEvent } from "../../../CoreInstances";
import { BackButtonExit } from "../../../common/BackButtonExit";
import { useAlerts } from "../../../common/hooks/useAlerts";
import { useLogout } from "../../../common/hooks/useLogout";
import { NoAccountBlock } from "../../../common/NoAccountBlock";
import { EventNames } from "../../../constants/EventNames";
import { RouteNames } from "../../../constants/RouteNames";
import { useTexts } from "../../../languages/useTexts";
import { useTheme } from "../../../themes/useTheme";
import { useApplicant } from "../useApplicant";
import { ApplicationForm } from "./ApplicationForm";
import {
  emptyApplication,
  type KycApplication,
  type OnFieldDataChanged,
  type Step,
  steps,
} from "./kycApplication";

/** The form for the KYC application, for agents who have not sent it yet. */
export function ApplicationFormScreen() {
  const texts = useTexts();
  const theme = useTheme();
  const { showError } = useAlerts();
  // null means that no load has succeeded yet, which differs from an empty form. It keeps the form
  // hidden from an agent who is redirected elsewhere.
  const [application, setApplication] = useState<KycApplication | null>(null);
  const [step, setStep] = useState<Step>(steps[0]);
  // Only a successful refresh resets the form. A failed one keeps what the agent has entered.
  const { loading, error, reload } = useApplicant(RouteNames.NAVIGATION_SCREEN_APPLICATION_FORM, () => {
    setApplication(emptyApplication);
    setStep(steps[0]);
  });

  // Builds on the latest state, not on the one of the last render, because a video may arrive
  // after more text was typed. Before the first load there is nothing to change, so null stays
  // null.
  const onFieldDataChanged: OnFieldDataChanged = (name, value) =>
    setApplication((previous) => previous && { ...previous, [name]: value });

  // The second callback of then handles only a failed file description, not an error thrown by the
  // first callback.
  const onNewRecordedVideo = (result: { recordedFileUrl: string } | null) =>
    describeFile(result?.recordedFileUrl ?? "").then(
      (video) => {
        // A file of exactly the maximum size is still accepted.
        if (video.size > Config.UPLOAD.MAX_VIDEO_SIZE) {
          showError(texts.APPLICATION_FORM_VIDEO_CASTING_DEMO_FILE_SIZE_TOO_BIG_ERROR_TEXT);
        } else onFieldDataChanged("videoCastingDemo", video);
      },
      () => showError(texts.ALERT_MESSAGE_ERROR_GENERAL_TEXT),
    );
  useAppEvent(EventNames.EVENT_NAME_APPLICATION_NEW_RECORDED_VIDEO, onNewRecordedVideo);

  const onLogoutButtonPressed = useLogout({
    confirmation: texts.APPLICATION_FORM_LOGOUT_COMFIRMATION_TITLE_TEXT,
    loading: { look: "APPLICATION_FORM", text: texts.APPLICATION_FORM_LOGOUT_LOADING_TEXT },
    failed: texts.APPLICATION_FORM_LOGOUT_ERROR_TITLE_TEXT,
  });

  const renderContent = () => {
    // A refresh unmounts the form too. Data and step survive a failed one because they live in
    // this component.
    if (loading || !application) {
      return (
        <NoAccountBlock
          loading={loading}
          error={error}
          emptyText={texts.APPLICATION_FORM_EMPTY_TEXT}
          onRefresh={reload}
          logoutText={texts.APPLICATION_FORM_LOGOUT_BUTTON_TITLE_TEXT}
          onLogoutButtonPressed={onLogoutButtonPressed}
        />
      );
    }
    return (
      <ApplicationForm
        application={application}
        onFieldDataChanged={onFieldDataChanged}
        step={step}
        onStepChanged={setStep}
        onRefresh={reload}
        onLogoutButtonPressed={onLogoutButtonPressed}
      />
    );
  };

  return (
    <BackButtonExit>
      <View style={theme.SCREEN_BLOCK_STYLE}>{renderContent()}</View>
    </BackButtonExit>
  );
}
