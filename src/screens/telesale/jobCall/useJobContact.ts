import { useEffect, useEffectEvent, useRef, useState } from "react";
import { getJob } from "../../../api/jobs";
import type { Contact } from "../../../api/records/contact";
import type { Job } from "../../../api/records/job";
import type { Id } from "../../../api/records/user";
import { RefusedError } from "../../../api/request";
import { useAlerts } from "../../../common/hooks/useAlerts";
import { CallResult } from "../callResultForm/CallResult";
import { EnquiryHelper } from "../callResultForm/EnquiryHelper";
import { withFirstStepOpen, withStepToggled } from "../callResultForm/scriptSteps";
import { findContact, isReadyForCalls } from "./findContact";

interface JobContactState {
  job: Job | null;
  contact: Contact | null;
  /** The inputs of the result form for this contact. */
  result: CallResult;
  loading: boolean;
  /**
   * Whether the last request failed without a response. False if the server rejected it, which means that there is no
   * job or no contact.
   */
  failed: boolean;
}

/** Loads the job and its contacts one by one, each with a new result form. */
export function useJobContact(token: string, jobId: Id, initialContact: Contact | null = null) {
  const { showInformation } = useAlerts();
  const [state, setState] = useState<JobContactState>(() => ({
    job: null,
    contact: null,
    result: new CallResult(),
    loading: true,
    failed: false,
  }));
  // Identifies the current request; null if there is none. Responses to earlier requests are ignored.
  const currentRequest = useRef<object | null>(null);

  const startRequest = (job: Job | null) => {
    const request = {};
    currentRequest.current = request;
    const change = (changes: Partial<JobContactState>) => {
      if (currentRequest.current !== request) return false;
      if (changes.loading === false) currentRequest.current = null;
      setState((before) => ({ ...before, ...changes }));
      return true;
    };
    change({ job, contact: null, loading: true, failed: false });
    return change;
  };

  const getJobContact = async (
    job: Job,
    chosenContact: Contact | null,
    change: ReturnType<typeof startRequest>,
  ) => {
    let contact = chosenContact;
    try {
      if (!contact) contact = await findContact(token, jobId);
    } catch (error) {
      const isRefused = error instanceof RefusedError;
      if (change({ loading: false, failed: !isRefused }) && isRefused && error.reply.message) {
        showInformation(error.reply.message);
      }
      return;
    }
    const enquiries = EnquiryHelper.mapEnquiries(job.scripts, contact?.data);
    change({ contact, result: new CallResult({ enquiries }), loading: false });
  };

  const onRefreshJobDetail = async () => {
    const change = startRequest(null);
    try {
      const job = withFirstStepOpen((await getJob(token, jobId)).job);
      if (!isReadyForCalls(job)) change({ job, loading: false });
      else if (change({ job })) await getJobContact(job, initialContact, change);
    } catch (error) {
      change({ loading: false, failed: !(error instanceof RefusedError) });
    }
  };

  const start = useEffectEvent(onRefreshJobDetail);
  useEffect(() => {
    start();
    return () => {
      currentRequest.current = {};
    };
  }, []);

  return {
    ...state,
    onRefreshJobDetail,
    /**
     * Loads the next contact from the server, even if the screen was opened with a contact that the agent had chosen.
     * Ignored while another request is running: the server assigns every contact that it returns to this agent, so a
     * double press would skip a contact.
     */
    loadNextContact: () => {
      if (state.job && !currentRequest.current) getJobContact(state.job, null, startRequest(state.job));
    },
    onScriptStepPressed: (position: number) =>
      setState((before) => ({ ...before, job: before.job && withStepToggled(before.job, position) })),
  };
}
