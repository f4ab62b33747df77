import { useAskedHere } from "kit/hooks/useAskedHere";
import { Touchable } from "kit/layers/Touchable";
import { useQuestion } from "kit/layers/useQuestion";
import { Text } from "react-native";
import { useAppEmit } from "../../../CoreInstances";
import { useAction } from "../../../common/hooks/useAction";
import { useAlerts } from "../../../common/hooks/useAlerts";
import { DomainConstants } from "../../../constants/DomainConstants";
import { useTexts } from "../../../languages/useTexts";
import { useAuthenticatedData } from "../../../store/hooks";
import { useTheme } from "../../../themes/useTheme";
import type { SubmittedCall } from "./CallResultHost";
import { findFault } from "./callResultRules";
import { useForm } from "./formContext";
import { submitCallResult } from "./submitCallResult";
import { submittedAlert } from "./submittedAlert";

interface Props {
  call: SubmittedCall | null;
  onNextButtonPressed?: () => void;
  onSubmitStarted?: () => void;
}

export function SubmitButton({ call, onNextButtonPressed, onSubmitStarted }: Props) {
  const texts = useTexts();
  const theme = useTheme();
  const { showError } = useAlerts();
  const ask = useQuestion();
  const beginAsking = useAskedHere();
  const emit = useAppEmit();
  const session = useAuthenticatedData();
  const { host, job, result, text } = useForm();

  const submission = useAction(
    async () => {
      if (!session || !call) return;
      const isStillHere = beginAsking();
      const showsEarnings = !session.user.partner_id && !result.getSnapshot().callSubmited;
      const reply = await submitCallResult(session, { host, job, result, call });
      for (const name of host.submittedEvents(job)) emit(name);
      const { title, message, closeTitle } = submittedAlert(reply, showsEarnings, texts, text);
      const next =
        onNextButtonPressed && job.type === DomainConstants.JOB_KIND_STANDARD && isStillHere()
          ? [
              {
                text: texts.TELESALE_JOB_CALL_SUBMIT_SUCCESS_NEXT_BUTTON_TEXT,
                onPress: onNextButtonPressed,
                // If the server has found errors, the preferred button is the one to correct them.
                isPreferred: !reply.found_errors?.length,
              },
            ]
          : [];
      ask(title, message, [...next, { text: closeTitle }]);
    },
    {
      loading: { look: host.look, text: texts.LOADING_TEXT },
      onError: () => {
        for (const name of host.failedEvents) emit(name);
        showError(text.submitted.failed);
      },
    },
  );

  const onSubmitButtonPressed = () => {
    onSubmitStarted?.();
    const fault = findFault(job, result.getSnapshot(), text);
    if (fault) showError(fault);
    else submission.run();
  };

  return (
    <Touchable
      style={[
        theme[`${host.look}_FORM_BUTTON_BLOCK_STYLE`],
        !call && theme[`${host.look}_FORM_BUTTON_DISABLE_STYLE`],
      ]}
      disabled={!call}
      onPress={onSubmitButtonPressed}
    >
      <Text style={theme[`${host.look}_FORM_BUTTON_TEXT_STYLE`]}>{text.submit}</Text>
    </Touchable>
  );
}
