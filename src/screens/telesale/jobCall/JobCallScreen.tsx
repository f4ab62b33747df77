/*
 * Assembles the calling screen from two hooks: one supplies the job, its contact and the result,
 * the other the call and its buttons. The contact hook comes first because its loader of the next
 * contact is handed to the call controls, and every move to another contact on this screen goes
 * through them. The state of the call's line then decides the tone, whether leaving is held back,
 * and when the result form gets a call to submit. While the job or contact is absent or loading, a
 * placeholder replaces both the contact panel and the form.
 */
import { useSnapshot } from "kit/hooks/useSnapshot";
import { View } from "react-native";
import type { Contact } from "../../../api/records/contact";
import type { Job } from "../../../api/records/job";
import { BackHeader } from "../../../common/BackHeader";
import { useCallTone } from "../../../common/calls/useCallTone";
import { useBackButton } from "../../../common/hooks/useBackButton";
import { useCompanyChat } from "../../../common/hooks/useCompanyChat";
import { useFullscreenContent } from "../../../common/hooks/useFullscreenContent";
import { ImageWithDefault } from "../../../common/ImageWithDefault";
import { LoadStateBlock } from "../../../common/LoadStateBlock";
import { MiddleBlock } from "../../../common/MiddleBlock";
import { DomainConstants } from "../../../constants/DomainConstants";
import { RouteNames } from "../../../constants/RouteNames";
import { useTexts } from "../../../languages/useTexts";
import { useRouteParams } from "../../../navigation/RouteParams";
import { isCalling, wasAnswered } from "../../../services/calls/lineCallStates";
import { useAuthenticatedData } from "../../../store/hooks";
import { useTheme } from "../../../themes/useTheme";
import type { CallResult } from "../callResultForm/CallResult";
import { CallResultForm } from "../callResultForm/CallResultForm";
import { FormScrollView } from "../callResultForm/FormScrollView";
import { jobCallVariant, type SubmittedCall } from "../callResultForm/FormVariant";
import { JobFaqsModal } from "../job/JobFaqsModal";
import { CallDock } from "./CallDock";
import { ContactPanel } from "./ContactPanel";
import { getAudioSource } from "./callDisplay";
import { isReadyForCalls } from "./findContact";
import { HelperPage } from "./HelperPage";
import type { JobCall } from "./JobCall";
import { JobTexts } from "./JobTexts";
import { useCallControls } from "./useCallControls";
import { useJobContact } from "./useJobContact";

/** The screen on which an agent calls the contacts of a job one by one, and records the results. */
export function JobCallScreen() {
  const texts = useTexts();
  const theme = useTheme();
  const { jobId, initialContact } = useRouteParams(RouteNames.NAVIGATION_SCREEN_TELESALE_JOB_CALL);
  // Without a session the hooks below still run, with an empty token, because React does not allow
  // hooks to be skipped by an early return.
  const session = useAuthenticatedData();
  const token = session?.token ?? "";
  // Passed down to the job's texts, where it selects which of the script's two objectives is
  // shown.
  const isPartner = Boolean(session?.user.partner_id);
  const showFullscreen = useFullscreenContent();

  const jobContact = useJobContact(token, jobId, initialContact);
  const { job, contact, result } = jobContact;
  const controls = useCallControls(token, jobContact.loadNextContact);
  const { call } = controls;
  // The selector reduces the line to a tone or null, so this component follows the tone and not
  // the talk time, which changes every second.
  useCallTone(useSnapshot(call.line, getAudioSource));

  // Two conditions are watched on the same line: a call in progress, and an answered call whose
  // result has not been submitted. Each has its own text.
  const onBackButtonPressed = useBackButton({
    line: call.line,
    callText: (line) => (isCalling(line) ? texts.TELESALE_JOB_CALL_ERROR_EXIT_WHEN_ON_CALL_TEXT : null),
    // Reads the result when the condition is evaluated, not when the screen renders, so a form
    // submitted since the last render already counts.
    isUnsubmitted: (line) => wasAnswered(line) && !result.getSnapshot().callSubmited,
    unsubmittedText: texts.TELESALE_JOB_CALL_ERROR_EXIT_WHEN_NOT_SUBMIT_TEXT,
  });

  // The fullscreen host passes its own closing function to the content, so the modal needs no open
  // or closed state on this screen.
  const onFaqOpenButtonPressed = () =>
    showFullscreen((onFaqDismiss) => <JobFaqsModal jobId={jobId} onDismiss={onFaqDismiss} />);
  const onLinkModalShouldShow = (link: string) =>
    showFullscreen((close) => <HelperPage link={link} onLinkModalShouldHide={close} />);

  // The loading flag is tested besides job and contact, so a previous contact is not shown while
  // another is being loaded. The dock, the form and the placeholder share one handler for going to
  // the next contact.
  return (
    <View style={theme.SCREEN_BLOCK_STYLE}>
      <BackHeader
        look="TELESALE_JOB_CALL"
        title={job?.title ?? texts.TELESALE_JOB_CALL_TITLE_TEXT}
        onBackButtonPressed={onBackButtonPressed}
        rightButton={
          job?.company?.logo ? (
            <ImageWithDefault
              source={{ uri: job.company.logo }}
              style={theme.TELESALE_JOB_CALL_HEADER_RIGHT_BUTTON_IMAGE_STYLE}
            />
          ) : null
        }
      />
      <View style={theme.SCREEN_BODY_BLOCK_STYLE}>
        {job && contact && !jobContact.loading ? (
          <View style={theme.TELESALE_JOB_CALL_CONTENT_BLOCK_STYLE}>
            <ContactPanel
              job={job}
              contact={contact}
              selectedNumber={controls.selectedNumber}
              onFaqOpenButtonPressed={onFaqOpenButtonPressed}
            >
              <CallDock
                call={call}
                result={result}
                hasNext={job.type === DomainConstants.JOB_KIND_STANDARD}
                onCallButtonPressed={() => controls.onCallButtonPressed(job, contact)}
                onNextButtonPressed={controls.onNextButtonPressed}
              />
            </ContactPanel>
            <FormScrollView
              style={theme.TELESALE_JOB_CALL_FORM_BLOCK_STYLE}
              contentStyle={theme.TELESALE_JOB_CALL_FORM_CONTENT_STYLE}
            >
              <JobTexts
                job={job}
                contact={contact}
                isPartner={isPartner}
                onLinkModalShouldShow={onLinkModalShouldShow}
              />
              <ResultForm
                call={call}
                job={job}
                contact={contact}
                result={result}
                onScriptStepPressed={jobContact.onScriptStepPressed}
                onNextButtonPressed={controls.onNextButtonPressed}
              />
              <View style={theme.TELESALE_JOB_CALL_FORM_SPACE_BLOCK_STYLE} />
            </FormScrollView>
          </View>
        ) : (
          <Placeholder
            job={job}
            loading={jobContact.loading}
            failed={jobContact.failed}
            onRefreshJobDetail={jobContact.onRefreshJobDetail}
            onRefreshJobContact={controls.onNextButtonPressed}
          />
        )}
      </View>
    </View>
  );
}

/**
 * Only the call and the contact are converted for the form; the job, the result and both callbacks
 * are passed on unchanged through the rest properties.
 */
interface ResultFormProps {
  call: JobCall;
  job: Job;
  contact: Contact;
  result: CallResult;
  onScriptStepPressed: (position: number) => void;
  onNextButtonPressed: () => void;
}

/**
 * The result form, which can be submitted after a conversation. Reads the call's duration only after the call has
 * ended, so that the form does not re-render every second.
 */
function ResultForm({ call, contact, ...props }: ResultFormProps) {
  const canBeSent = useSnapshot(call.line, wasAnswered);
  // Selects 0 until the line counts as answered. For a conversation of 65 seconds, the selected
  // value goes from 0 to 65 in one step, instead of through each second between.
  const duration = useSnapshot(call.line, (line) => (wasAnswered(line) ? line.talkTime : 0));
  // The ID comes from the call's own snapshot and not from its line, hence the separate
  // subscription. It is undefined until the call is registered.
  const id = useSnapshot(call, ({ registeredCall }) => registeredCall?.id);
  // Both an ID and an answered call are required; otherwise the form receives null. Call 987 with
  // 65 seconds of talk gives the ID 987, the success status and the duration 65.
  const submittedCall: SubmittedCall | null =
    id && canBeSent ? { id, status: DomainConstants.JOB_CALL_STATUS_SUCCESS, duration } : null;
  return (
    <CallResultForm variant={jobCallVariant} contactData={contact.data} call={submittedCall} {...props} />
  );
}

/**
 * The two refresh callbacks repair different things: one loads the job again, the other asks for
 * another contact. The placeholder offers one of them at a time.
 */
interface PlaceholderProps {
  job: Job | null;
  loading: boolean;
  failed: boolean;
  onRefreshJobDetail: () => void;
  onRefreshJobContact: () => void;
}

/**
 * Shown while there is no contact to call: a loading message, an error with a retry button, or the reason why there is
 * no contact.
 */
function Placeholder({ job, loading, failed, onRefreshJobDetail, onRefreshJobContact }: PlaceholderProps) {
  const texts = useTexts();
  const onStartChatWithCompanyButtonPressed = useCompanyChat({
    notReady: texts.TELESALE_JOB_CALL_CHAT_WITH_COMPANY_NOT_READY_ERROR_TEXT,
    failed: texts.TELESALE_JOB_CALL_CHAT_WITH_COMPANY_GENERAL_ERROR_TEXT,
  });
  // Falsy both for a missing job and for one that is inactive or has no script steps.
  const isJobReady = job && isReadyForCalls(job);
  // The order of the tests matters: once the job is known to exist but not to be ready, an active
  // status leaves missing script steps as the only cause. An inactive job is therefore reported as
  // disabled, even if its script is empty as well.
  const reason = isJobReady
    ? texts.TELESALE_JOB_CALL_CONTACT_EMPTY_TEXT
    : !job
      ? texts.TELESALE_JOB_CALL_JOB_EMPTY_TEXT
      : job.status
        ? texts.TELESALE_JOB_CALL_SCRIPTS_EMPTY_TEXT
        : texts.TELESALE_JOB_CALL_JOB_DISABLED_TEXT;
  // With a ready job only the contact is lacking, so a new contact is requested. In the other
  // cases the job itself has to be loaded again, since another contact would not make it ready.
  const onRefresh = isJobReady ? onRefreshJobContact : onRefreshJobDetail;
  if (loading || failed) {
    return <LoadStateBlock loading={loading} failed={failed} emptyText={reason} onRefresh={onRefresh} />;
  }
  // Reached only when nothing is loading and nothing failed. The job can still be null here, so
  // the chat may be started with an undefined company ID.
  return (
    <MiddleBlock
      text={reason}
      onRefresh={onRefresh}
      buttonText={texts.TELESALE_JOB_CALL_CHAT_WITH_COMPANY_EMPTY_TEXT}
      onButtonPressed={() => onStartChatWithCompanyButtonPressed(job?.company_id)}
    />
  );
}
