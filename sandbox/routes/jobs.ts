/*
 * Registers the job routes for agents: job lists and details, subscriptions, FAQs, companies and
 * enquiry values. Each handler first resolves the agent with `requireAgent`, then reads the shared
 * `sandbox.world`. The agent's own `subscriptions` map, keyed by the numeric job id, decides which
 * list a job appears on and which changes are allowed. Subscribing adds an entry to that map, and
 * `changeSubscription` moves an entry from one status to another, so the lists follow without
 * further bookkeeping.
 */
import type { FastifyInstance } from "fastify";
import type { Company, Job, JobSubscribe, ListedJob } from "../../src/api/records/job";
import { ErrorResponse } from "../ErrorResponse";
import { type PageParams, paginate } from "../paging";
import type { Sandbox } from "../Sandbox";
import type { Agent } from "../world/agents";
import { companies } from "../world/companies";
import { faqsOf } from "../world/faqs";
import { enquiriesOf, type SandboxJob } from "../world/jobs";
import { matches } from "../world/search";

/**
 * These numbers are stored in the subscriptions and sent to the client, so changing one changes
 * the API. The routes here set `inactive`, `active` and `unsubscribed`; they only read `invited`
 * and `rejected`.
 */
const subscriptionStatuses = { inactive: 0, active: 1, invited: 2, unsubscribed: 3, rejected: 4 };

function companyOf({ company_id }: SandboxJob) {
  const company = companies.find(({ id }) => id === company_id);
  return { name: company?.name ?? "", logo: company?.logo ? `sandbox://pictures/${company.logo}.png` : "" };
}

/**
 * Names each field instead of spreading the job, so fields such as `otherAgents` and
 * `rejectionReason` do not reach the lists.
 */
function toListedJob(job: SandboxJob): ListedJob {
  const { id, title, company_id, type, price, commission, promotion, exp, settings } = job;
  const { name, logo } = companyOf(job);
  return {
    id,
    title,
    company_id,
    company_name: name,
    company_logo: logo,
    status: job.status,
    type,
    price,
    commission,
    promotion,
    exp,
    settings,
  };
}

export function jobRoutes(api: FastifyInstance, sandbox: Sandbox) {
  const toJob = (job: SandboxJob, agent: Agent): Job => {
    // Everything left in `record` goes to the client. A new internal field of `SandboxJob` must be
    // taken out here too.
    const { otherAgents, rejectionReason, ...record } = job;
    // Pending and invited agents do not count as subscribers. With `otherAgents` at 40 and two
    // active agents in the world, `subscriber_count` is 42.
    const activeAgents = sandbox.world.agents.filter(
      ({ subscriptions }) => subscriptions.get(job.id)?.status === subscriptionStatuses.active,
    );
    return {
      ...record,
      company: companyOf(job),
      subscribe: agent.subscriptions.get(job.id) ?? null,
      subscriber_count: otherAgents + activeAgents.length,
    };
  };

  // Registers one GET route per list. `isIncluded` receives the agent's own subscription to the
  // job, or undefined if there is none.
  const listJobs = (
    path: string,
    isIncluded: (subscribe: JobSubscribe | undefined, job: SandboxJob) => boolean,
  ) => {
    api.get<{ Querystring: PageParams }>(path, (request) => {
      const { subscriptions } = sandbox.requireAgent(request);
      // Filtering comes before paging, so that the pages are cut from the agent's own list and not
      // from all jobs.
      const jobs = sandbox.world.jobs.filter((job) => isIncluded(subscriptions.get(job.id), job));
      return { success: true, jobs: paginate(jobs.map(toListedJob), request.query) };
    });
  };

  listJobs("/current_jobs", (subscribe) => subscribe?.status === subscriptionStatuses.active);
  listJobs("/pending_jobs", (subscribe) => subscribe?.status === subscriptionStatuses.inactive);
  listJobs("/invited_jobs", (subscribe) => subscribe?.status === subscriptionStatuses.invited);
  // Offers open jobs to which the agent has no current tie. Pending, active and invited jobs are
  // left out because they have their own lists. A rejected job stays visible, but the subscribe
  // route answers it with the reason "rejected".
  listJobs(
    "/opening_jobs",
    (subscribe, job) =>
      job.status === 1 &&
      (!subscribe ||
        [subscriptionStatuses.unsubscribed, subscriptionStatuses.rejected].includes(subscribe.status)),
  );

  api.get<{ Params: { id: string } }>("/jobs/:id", (request) => {
    const agent = sandbox.requireAgent(request);
    return { success: true, job: toJob(sandbox.getJob(request.params.id), agent) };
  });

  api.post<{ Params: { id: string } }>("/jobs/:id/subscribe", (request) => {
    const { uid, subscriptions } = sandbox.requireAgent(request);
    const job = sandbox.getJob(request.params.id);
    const existingSubscription = subscriptions.get(job.id);
    // Runs before the look at the existing subscription, so a closed job gives an error even to an
    // agent who already has one. "invalid_job" is the reason when the job has no status and no
    // reason of its own.
    if (job.rejectionReason || !job.status) {
      throw new ErrorResponse({ reason: job.rejectionReason ?? "invalid_job" });
    }
    if (existingSubscription?.status === subscriptionStatuses.rejected) {
      throw new ErrorResponse({ reason: "rejected" });
    }
    // Makes a repeated request harmless: a pending, active or invited subscription is returned
    // unchanged. An invitation therefore becomes active through the accept route, not here.
    if (existingSubscription && existingSubscription.status !== subscriptionStatuses.unsubscribed) {
      return { success: true, subscribe: existingSubscription };
    }
    // Agent 2001 and job 7 give the id 2001007. Subscribing again after leaving gives the same id.
    // The ids stay distinct only while job ids are below 1000.
    const subscribe = { id: uid * 1000 + job.id, status: subscriptionStatuses.inactive };
    subscriptions.set(job.id, subscribe);
    return { success: true, subscribe };
  });

  // Moves a subscription to the status `to`, provided that its present status is in `from`. An
  // unknown job, a `sid` of another subscription and a status outside `from` all end in the same
  // error, before anything is changed.
  const changeSubscription = (
    { subscriptions }: Agent,
    { id, sid }: { id: string; sid: string },
    from: number[],
    to: number,
  ) => {
    // Path parameters are strings but the map has numeric keys, hence the conversion. A
    // non-numeric id becomes NaN and finds nothing.
    const subscribe = subscriptions.get(Number(id));
    if (!subscribe || String(subscribe.id) !== sid || !from.includes(subscribe.status)) {
      throw new ErrorResponse();
    }
    // Stores a copy with the new status and leaves the old object as it was; the subscription id
    // is kept.
    subscriptions.set(Number(id), { ...subscribe, status: to });
    return { success: true };
  };

  // Withdraws a pending request as well as an active subscription. The entry stays in the map as
  // `unsubscribed`, which puts an open job back on the opening list.
  api.delete<{ Params: { id: string; sid: string } }>("/jobs/:id/subscribe/:sid", (request) =>
    changeSubscription(
      sandbox.requireAgent(request),
      request.params,
      [subscriptionStatuses.inactive, subscriptionStatuses.active],
      subscriptionStatuses.unsubscribed,
    ),
  );

  api.post<{ Params: { id: string; sid: string } }>("/jobs/:id/subscribe/:sid/accept", (request) =>
    changeSubscription(
      sandbox.requireAgent(request),
      request.params,
      [subscriptionStatuses.invited],
      subscriptionStatuses.active,
    ),
  );

  api.get<{ Querystring: PageParams & { job_id: string; search?: string } }>("/faqs", (request) => {
    sandbox.requireAgent(request);
    const { job_id, search = "" } = request.query;
    // The search is applied to the full list before paging, so a match on a later page is still
    // found.
    const faqs = faqsOf(sandbox.getJob(job_id));
    return {
      success: true,
      faqs: paginate(
        faqs.filter(({ title, outline }) => matches(search, title, outline)),
        request.query,
      ),
    };
  });

  api.get<{ Params: { id: string } }>("/companies/:id", (request) => {
    sandbox.requireAgent(request);
    // Compares as strings, so the path must hold the id exactly as printed: "07" does not find
    // company 7.
    const record = companies.find(({ id }) => String(id) === request.params.id);
    if (!record) {
      throw new ErrorResponse({}, 404);
    }
    const company: Company = {
      id: record.id,
      name: record.name,
      logo: record.logo ? `sandbox://pictures/${record.logo}.png` : "",
      jobs: sandbox.world.jobs.filter(({ company_id }) => company_id === record.id).map(toListedJob),
    };
    return { success: true, company };
  });

  api.get<{ Params: { id: string } }>("/enquiry/:id/values", (request) => {
    sandbox.requireAgent(request);
    // Enquiries belong to jobs, so the search goes through the enquiries of all jobs and takes the
    // first with this id.
    const enquiry = sandbox.world.jobs
      .flatMap(enquiriesOf)
      .find(({ id }) => String(id) === request.params.id);
    // Covers two cases at once: an unknown enquiry has the type undefined, so it gets the same 404
    // as one that is not a combobox.
    if (enquiry?.type !== "combobox") {
      throw new ErrorResponse({}, 404);
    }
    return {
      success: true,
      property: enquiry.title,
      property_code: enquiry.code,
      values: (enquiry.predata ?? []).map(({ text }) => ({ title: text })),
    };
  });
}
