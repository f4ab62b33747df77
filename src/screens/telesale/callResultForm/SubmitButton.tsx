/*
 * Submits the result of a call. A press first checks the inputs and stops at an error; otherwise
 * the action sends the result, emits the variant's events and then shows a confirmation, which may
 * offer the next job. A failure emits other events and shows an error instead.
 */
import { useTrackVisibility } from "kit/hooks/useTrackVisibility";
import { Touchable } from "kit/layers/Touchable";
import { useConfirmation } from "kit/layers/useConfirmation";
import { Text } from "react-native";
import { useAppEmit } from "../../../CoreInstances";
import { useAction } from "../../../common/hooks/useAction";
import { useAlerts } from "../../../common/hooks/useAlerts";
import { DomainConstants } from "../../../constants/DomainConstants";
import { useTexts } from "../../../languages/useTexts";
import { useAuthenticatedData } from "../../../store/hooks";
import { useTheme } from "../../../themes/useTheme";
import { findInputError } from "./callResultRules";
import type { SubmittedCall } from "./FormVariant";
import { useForm } from "./formContext";
import { submitCallResult } from "./submitCallResult";
import { submittedAlert } from "./submittedAlert";

interface Props {
  /**
   * While this is null, the button is disabled.
   */
  call: SubmittedCall | null;
  onNextButtonPressed?: () => void;
  /**
   * Called on each press, before the inputs are checked, so also when no request follows.
   */
  onSubmitStarted?: () => void;
}

export function SubmitButton({ call, onNextButtonPressed, onSubmitStarted }: Props) {
  const texts = useTexts();
  const theme = useTheme();
  const { showError } = useAlerts();
  const showConfirmation = useConfirmation();
  const trackVisibility = useTrackVisibility();
  const emit = useAppEmit();
  const session = useAuthenticatedData();
  const { variant, job, result, text } = useForm();

  const submission = useAction(
    async () => {
      // Without a session or a call, the action ends with neither a request nor a message.
      if (!session || !call) return;
      // Begins before the request, since the agent may leave the screen while it runs. The outcome
      // is read below, when the response is there.
      const checkStillVisible = trackVisibility();
      // Read before the request, so that it tells whether the call had been submitted earlier, not
      // whether this submit succeeded. Users with a `partner_id` are not shown earnings.
      const showsEarnings = !session.user.partner_id && !result.getSnapshot().callSubmited;
      const response = await submitCallResult(session, { variant, job, result, call });
      for (const name of variant.eventsAfterSubmit(job)) emit(name);
      const { title, message, closeTitle } = submittedAlert(response, showsEarnings, texts, text);
      // The way to the next job needs a handler, a job of the standard kind and a screen that is
      // still visible. Otherwise the confirmation has the closing button alone.
      const nextButton =
        onNextButtonPressed && job.type === DomainConstants.JOB_KIND_STANDARD && checkStillVisible()
          ? [
              {
                text: texts.TELESALE_JOB_CALL_SUBMIT_SUCCESS_NEXT_BUTTON_TEXT,
                onPress: onNextButtonPressed,
                // If the server has found errors in the result, the agent should correct them first, so this button is
                // not the preferred one.
                isPreferred: !response.found_errors?.length,
              },
            ]
          : [];
      showConfirmation(title, message, [...nextButton, { text: closeTitle }]);
    },
    {
      loading: { look: variant.look, text: texts.LOADING_TEXT },
      onError: () => {
        // Other screens must hear of a failure too: for a past call, they get the same update
        // event as after a success.
        for (const name of variant.eventsAfterFailure) emit(name);
        showError(text.submitted.failed);
      },
    },
  );

  // Checks the inputs as they are at the moment of the press. One message is shown at a time, and
  // nothing is sent until none is left.
  const onSubmitButtonPressed = () => {
    onSubmitStarted?.();
    const inputError = findInputError(job, result.getSnapshot(), text);
    if (inputError) showError(inputError);
    else submission.run();
  };

  return (
    <Touchable
      style={[
        theme[`${variant.look}_FORM_BUTTON_BLOCK_STYLE`],
        !call && theme[`${variant.look}_FORM_BUTTON_DISABLE_STYLE`],
      ]}
      disabled={!call}
      onPress={onSubmitButtonPressed}
    >
      <Text style={theme[`${variant.look}_FORM_BUTTON_TEXT_STYLE`]}>{text.submit}</Text>
    </Touchable>
  );
}
