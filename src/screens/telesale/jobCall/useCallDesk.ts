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
import { canBeCalledFor, findContact } from "./findContact";

interface Desk {
  job: Job | null;
  contact: Contact | null;
  /** The inputs of the result form for this contact. */
  result: CallResult;
  loading: boolean;
  /** Whether the last request got no response. If the server rejects it, there is no job or no contact. */
  failed: boolean;
}

/** Loads the job and its contacts one by one, each with a new result form. */
export function useCallDesk(token: string, jobId: Id, initialContact: Contact | null = null) {
  const { showInformation } = useAlerts();
  const [desk, setDesk] = useState<Desk>(() => ({
    job: null,
    contact: null,
    result: new CallResult(),
    loading: true,
    failed: false,
  }));
  // Identifies the current request; null if there is none. Responses to earlier requests are ignored.
  const load = useRef<object | null>(null);

  const beginLoad = (job: Job | null) => {
    const current = {};
    load.current = current;
    const change = (changes: Partial<Desk>) => {
      if (load.current !== current) return false;
      if (changes.loading === false) load.current = null;
      setDesk((before) => ({ ...before, ...changes }));
      return true;
    };
    change({ job, contact: null, loading: true, failed: false });
    return change;
  };

  const getJobContact = async (job: Job, given: Contact | null, change: ReturnType<typeof beginLoad>) => {
    let contact = given;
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
    const change = beginLoad(null);
    try {
      const job = withFirstStepOpen((await getJob(token, jobId)).job);
      if (!canBeCalledFor(job)) change({ job, loading: false });
      else if (change({ job })) await getJobContact(job, initialContact, change);
    } catch (error) {
      change({ loading: false, failed: !(error instanceof RefusedError) });
    }
  };

  const start = useEffectEvent(onRefreshJobDetail);
  useEffect(() => {
    start();
    return () => {
      load.current = {};
    };
  }, []);

  return {
    ...desk,
    onRefreshJobDetail,
    /**
     * Loads the next contact from the server, also if the screen was opened with a chosen one. Ignored during another
     * request: the server assigns every contact that it returns to this agent, so a double press would skip one.
     */
    loadNextContact: () => {
      if (desk.job && !load.current) getJobContact(desk.job, null, beginLoad(desk.job));
    },
    onScriptStepPressed: (position: number) =>
      setDesk((before) => ({ ...before, job: before.job && withStepToggled(before.job, position) })),
  };
}
