import { useTrackVisibility } from "kit/hooks/useTrackVisibility";
import { openLink } from "kit/platform/device/openLink";
import { useRef } from "react";
import { acceptJobInvitation, getJob, subscribeJob, unsubscribeJob } from "../../../../api/jobs";
import type { Job, JobSubscribe } from "../../../../api/records/job";
import { useAppEmit } from "../../../../CoreInstances";
import { useAction } from "../../../../common/hooks/useAction";
import { useAlerts } from "../../../../common/hooks/useAlerts";
import { useFullscreenContent } from "../../../../common/hooks/useFullscreenContent";
import { EventNames } from "../../../../constants/EventNames";
import { RouteNames } from "../../../../constants/RouteNames";
import { useTexts } from "../../../../languages/useTexts";
import { useAppNavigation } from "../../../../navigation/useAppNavigation";
import { useAuthenticatedData } from "../../../../store/hooks";
import { QuizWarning } from "./QuizWarning";
import {
  actionTexts,
  getErrorTextKey,
  getSubscriptionState,
  getTestUrl,
  isDone,
  type SubscriptionAction,
} from "./subscription";

/**
 * Subscribes to a job, unsubscribes or accepts an invitation after the agent has confirmed it. After a successful
 * change, further presses send nothing until `reload` has loaded the job again.
 */
export function useSubscription(job: Job | null, reload: () => void) {
  const texts = useTexts();
  const emit = useAppEmit();
  const navigation = useAppNavigation();
  const { confirm, showError } = useAlerts();
  const showContent = useFullscreenContent();
  const trackVisibility = useTrackVisibility();
  const session = useAuthenticatedData();
  const token = session?.token ?? "";
  const lastChange = useRef<{ job: Job; subscribe?: JobSubscribe } | null>(null);

  const onTakeTestButtonPressed = (subscribe: JobSubscribe) => {
    if (!job?.test_id || !session) return;
    openLink(getTestUrl(job.test_id, subscribe.id, { token, uid: session.user.uid }));
  };
  const offerTest = (subscribe: JobSubscribe) => {
    const checkStillVisible = trackVisibility();
    confirm(texts.TELESALE_JOB_DETAIL_CONFIRMATION_TAKE_TEST_TEXT, () => {
      // On phones, a call can come in while the dialog is open. The test must not cover the call.
      if (checkStillVisible()) onTakeTestButtonPressed(subscribe);
    });
  };

  /** Sends the change. Resolves with the new subscription if the action is "subscribe", otherwise with undefined. */
  const send = async (action: SubscriptionAction, { id, subscribe }: Job) => {
    if (action === "subscribe") return (await subscribeJob(token, id)).subscribe;
    if (!subscribe) throw new Error("There is no subscription to change");
    await (action === "accept" ? acceptJobInvitation : unsubscribeJob)(token, id, subscribe.id);
  };

  /**
   * Sends the change. After an error, checks whether the server has made it anyway: the response may have been lost,
   * and a retry would be rejected.
   */
  const sendAndVerify = async (action: SubscriptionAction, target: Job) => {
    try {
      return await send(action, target);
    } catch (error) {
      const current = await getJob(token, target.id).catch(() => null);
      if (!current || !isDone(action, current.job.subscribe)) throw error;
      return action === "subscribe" ? (current.job.subscribe ?? undefined) : undefined;
    }
  };

  const { run: changeSubscription } = useAction(
    async (action: SubscriptionAction) => {
      if (!job || lastChange.current?.job === job) return;
      const checkStillVisible = trackVisibility();
      const subscribe = await sendAndVerify(action, job);
      lastChange.current = { job, subscribe };
      emit(EventNames.EVENT_NAME_TELESALE_JOBS_LIST_SHOULD_REFRESH);
      const needsTest = subscribe && job.test_id;
      // If a call has come in during the request, the dialog must not cover it. The agent can still take the test
      // later: after `reload`, the screen has a button for it.
      if (needsTest && checkStillVisible()) offerTest(subscribe);
      else if (
        !needsTest &&
        navigation.getActiveRouteName() === RouteNames.NAVIGATION_SCREEN_TELESALE_JOB_DETAIL
      ) {
        navigation.goBack();
      } else reload();
    },
    {
      loading: { look: "TELESALE_JOB_DETAIL", text: texts.LOADING_TEXT },
      onError: (error) => {
        const action = getSubscriptionState(job?.subscribe)?.action;
        if (action) showError(texts[getErrorTextKey(action, error)]);
      },
    },
  );

  const onChangeSubscribeStatusButtonPressed = () => {
    const action = getSubscriptionState(job?.subscribe)?.action;
    const quizUrl = job?.settings?.quiz_url;
    if (!action) return;
    if (lastChange.current?.job === job) {
      if (lastChange.current?.subscribe) offerTest(lastChange.current.subscribe);
    } else if (action === "subscribe" && quizUrl) {
      showContent((close) => (
        <QuizWarning
          quizUrl={quizUrl}
          onCancelled={close}
          onConfirmed={() => {
            close();
            changeSubscription(action);
          }}
        />
      ));
    } else confirm(texts[actionTexts[action].confirmation], () => changeSubscription(action));
  };

  return { onChangeSubscribeStatusButtonPressed, onTakeTestButtonPressed };
}
