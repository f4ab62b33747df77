import type { Paged, PageQuery } from "./records/common";
import type { Company, EnquiryValues, Faq, Job, JobSubscribe, ListedJob } from "./records/job";
import type { Id } from "./records/user";
import { get, post, remove } from "./request";

interface JobsReply {
  jobs: Paged<ListedJob>;
}

/** The jobs that the agent works on. */
export function getCurrentJobs(token: string, query: PageQuery) {
  return get<JobsReply>(token, ["current_jobs"], query);
}

/** The jobs that the agent can subscribe to. */
export function getOpeningJobs(token: string, query: PageQuery) {
  return get<JobsReply>(token, ["opening_jobs"], query);
}

/** The jobs whose company has not yet approved the agent. */
export function getPendingJobs(token: string, query: PageQuery) {
  return get<JobsReply>(token, ["pending_jobs"], query);
}

export function getInvitedJobs(token: string, query: PageQuery) {
  return get<JobsReply>(token, ["invited_jobs"], query);
}

export function getJob(token: string, id: Id) {
  return get<{ job: Job }>(token, ["jobs", id]);
}

/** If the server rejects the request, the error contains the `reason`. */
export function subscribeJob(token: string, id: Id) {
  return post<{ subscribe: JobSubscribe }>(token, ["jobs", id, "subscribe"]);
}

export function unsubscribeJob(token: string, id: Id, subscribeId: Id) {
  return remove(token, ["jobs", id, "subscribe", subscribeId]);
}

export function acceptJobInvitation(token: string, id: Id, subscribeId: Id) {
  return post(token, ["jobs", id, "subscribe", subscribeId, "accept"]);
}

export function getFaqs(token: string, query: { limit: number; job_id: Id; search: string }) {
  return get<{ faqs: { data: Faq[] } }>(token, ["faqs"], query);
}

export function getCompany(token: string, id: Id) {
  return get<{ company: Company }>(token, ["companies", id]);
}

/** The possible answers to an enquiry. */
export function getEnquiryValues(token: string, id: Id) {
  return get<EnquiryValues>(token, ["enquiry", id, "values"]);
}
