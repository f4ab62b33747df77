/*
 * Shows the application form one step at a time and submits it at the end. The parent owns the
 * data and the current step; this component reports changes through callbacks and derives the
 * fields, the neighbouring steps and the button texts from `step`. The action button validates the
 * step with `checkStep` and moves on, or on the last step runs `updateKyc`, which sends the
 * application, puts the new KYC record into the session and opens the result screen. A failed
 * submission can lead back to the step that caused it.
 */
import { Touchable } from "kit/layers/Touchable";
import { KeyboardScrollView } from "kit/platform/input/KeyboardScrollView";
import { ignoreDoublePress } from "kit/platform/input/pressFilter";
import { RefreshControl } from "kit/platform/input/RefreshControl";
import { Keyboard, Text, View } from "react-native";
import { useCoreInstances } from "../../../CoreInstances";
import { useAction } from "../../../common/hooks/useAction";
import { useAlerts } from "../../../common/hooks/useAlerts";
import { useLanguageSheet } from "../../../common/hooks/useLanguageSheet";
import { LoadingLayer } from "../../../common/LoadingLayer";
import { RouteNames } from "../../../constants/RouteNames";
import { useTexts } from "../../../languages/useTexts";
import { useSessionService } from "../../../services/session/useSessionService";
import { useAuthenticatedData } from "../../../store/hooks";
import { useTheme } from "../../../themes/useTheme";
import { checkStep } from "./checkStep";
import { type Step, type StepProps, steps } from "./kycApplication";
import { ApplicationFormAdvancedInformationStep } from "./steps/ApplicationFormAdvancedInformationStep";
import { ApplicationFormBasicInformationStep } from "./steps/ApplicationFormBasicInformationStep";
import { ApplicationFormCastingVideoDemoStep } from "./steps/ApplicationFormCastingVideoDemoStep";
import { ApplicationFormIdentityCardImagesStep } from "./steps/ApplicationFormIdentityCardImagesStep";
import { SubmissionError, submitApplication } from "./submitApplication";

/**
 * Only maps a step to its component; the order in which the steps appear comes from `steps`. Each
 * step needs an entry, because the lookup by `step` has no fallback.
 */
const stepComponents = {
  USER_KYC_STEP_BASIC_INFORMATION: ApplicationFormBasicInformationStep,
  USER_KYC_STEP_ADVANCED_INFORMATION: ApplicationFormAdvancedInformationStep,
  USER_KYC_STEP_IDENTITY_CARD_IMAGES: ApplicationFormIdentityCardImagesStep,
  USER_KYC_STEP_CASTING_VIDEO_DEMO: ApplicationFormCastingVideoDemoStep,
} as const;

interface Props {
  /**
   * The values of the whole form, not only of the visible step. They live in the parent, so they
   * outlast the step components, which are replaced on every change of step.
   */
  application: StepProps["data"];
  onFieldDataChanged: StepProps["onFieldDataChanged"];
  step: Step;
  onStepChanged: (step: Step) => void;
  onRefresh: () => void;
  onLogoutButtonPressed: () => void;
}

/** Shows one step of the form, with the buttons for the previous and the next step below it. */
export function ApplicationForm({ application, step, onStepChanged, ...props }: Props) {
  const texts = useTexts();
  const theme = useTheme();
  const { showError, showInformation } = useAlerts();
  const openLanguageSheet = useLanguageSheet("APPLICATION_FORM");
  const getCoreInstances = useCoreInstances();
  const sessionService = useSessionService();
  const session = useAuthenticatedData();
  const StepComponent = stepComponents[step];
  const position = steps.indexOf(step);
  // At the first step the position is 0 and `steps[-1]` gives undefined; at the last step the
  // index below runs past the end with the same result. These undefined neighbours turn the two
  // buttons into logout and submit.
  const previousStep = steps[position - 1];
  const nextStep = steps[position + 1];

  const { run: updateKyc } = useAction(
    async () => {
      // Without a session there is no one to submit for, so nothing is sent and no message
      // appears.
      if (!session) return;
      const { AppFullscreenModal } = getCoreInstances();
      // The callback replaces the text of the loading layer as the submission advances. `finally`
      // removes the layer after success and failure alike, before any message is shown. Both calls
      // pass the same `application` object and have to stay in step.
      const kyc = await submitApplication(session, application, texts, (text) =>
        AppFullscreenModal.setContent(<LoadingLayer look="APPLICATION_FORM" text={text} />, application),
      ).finally(() => AppFullscreenModal.clearContent(application));
      showInformation(texts.APPLICATION_FORM_UPDATE_KYC_SUCCESS_TEXT);
      // The user in the session gets the record that the submission returned, so the app goes on
      // with the new application. The area is named here instead of being left to `startSession`.
      await sessionService.startSession(
        { token: session.token, user: { ...session.user, kyc } },
        { area: RouteNames.NAVIGATION_SCREEN_APPLICATION_UNVERIFIED },
      );
    },
    {
      // A `SubmissionError` may name a step, and the form moves there before the alert appears.
      // Any other error has neither a step nor a text key, so the agent stays on the current step
      // and sees the general message.
      onError: (error) => {
        const submissionError = error instanceof SubmissionError ? error : null;
        if (submissionError?.step) onStepChanged(submissionError.step);
        showError(texts[submissionError?.textKey ?? "ALERT_MESSAGE_ERROR_GENERAL_TEXT"]);
      },
    },
  );

  // The filter is set before the step changes. The next step has its buttons in the same place,
  // where the second tap of a quick double press would otherwise land and skip a step.
  const showStep = (next: Step) => {
    ignoreDoublePress();
    onStepChanged(next);
  };

  // Going back does not validate, so a half-filled step can be left. On the first step there is
  // nothing to return to and the button logs out.
  const onReturnButtonPressed = () => {
    Keyboard.dismiss();
    if (previousStep) showStep(previousStep);
    else props.onLogoutButtonPressed();
  };

  const onActionButtonPressed = () => {
    Keyboard.dismiss();
    // Checks only the visible step and yields the message to show, if there is one. Earlier steps
    // are not checked again here, not even before the submission.
    const validationError = checkStep(step, application, texts);
    if (validationError) showError(validationError);
    else if (nextStep) showStep(nextStep);
    else updateKyc();
  };

  // The scroll view and the row of buttons are siblings that are both keyed by the step. The
  // prefix in the second key keeps the two apart, as equal keys among siblings would clash in
  // React.
  return (
    <>
      <KeyboardScrollView
        // Remounted for each step, so that it starts scrolled to the top.
        key={step}
        style={theme.APPLICATION_FORM_CONTENT_BLOCK_STYLE}
        contentContainerStyle={theme.APPLICATION_FORM_CONTENT_CONTAINER_BLOCK_STYLE}
        showsVerticalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
        refreshControl={<RefreshControl refreshing={false} onRefresh={props.onRefresh} />}
      >
        <StepComponent data={application} onFieldDataChanged={props.onFieldDataChanged} />
      </KeyboardScrollView>
      {/* Remounted for each step, so that the focus moves from the pressed button to the title of the new step. */}
      <View key={`actions ${step}`} style={theme.APPLICATION_FORM_ACTIONS_BLOCK_STYLE}>
        <Touchable style={theme.APPLICATION_FORM_RETURN_BUTTON_BLOCK_STYLE} onPress={onReturnButtonPressed}>
          <Text style={theme.APPLICATION_FORM_RETURN_BUTTON_TEXT_STYLE}>
            {previousStep
              ? texts.APPLICATION_FORM_BACK_BUTTON_TITLE_TEXT
              : texts.APPLICATION_FORM_LOGOUT_BUTTON_TITLE_TEXT}
          </Text>
        </Touchable>
        <Touchable style={theme.APPLICATION_FORM_ACTION_BUTTON_BLOCK_STYLE} onPress={onActionButtonPressed}>
          <Text style={theme.APPLICATION_FORM_ACTION_BUTTON_TEXT_STYLE}>
            {nextStep
              ? texts.APPLICATION_FORM_CONTINUE_BUTTON_TITLE_TEXT
              : texts.APPLICATION_FORM_SUBMIT_BUTTON_TITLE_TEXT}
          </Text>
        </Touchable>
      </View>
      <Touchable
        style={theme.APPLICATION_FORM_CHANGE_LANGUAGE_BUTTON_BLOCK_STYLE}
        onPress={() => {
          // The keyboard is closed first, so that it does not stay open along with the sheet.
          Keyboard.dismiss();
          openLanguageSheet();
        }}
      >
        <Text style={theme.APPLICATION_FORM_CHANGE_LANGUAGE_BUTTON_TEXT_STYLE}>
          {texts.APPLICATION_FORM_CHANGE_LANGUAGE_BUTTON_TITLE_TEXT}
        </Text>
      </Touchable>
    </>
  );
}
