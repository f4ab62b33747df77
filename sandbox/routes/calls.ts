/*
 * Takes a call from creation to payment: an agent claims a contact by creating a call, reports its
 * status and outcome, and then submits the answers to the job's enquiries. The handlers share
 * `sandbox.world`, where a call refers to its contact by id and updates of the call are carried
 * over to that contact. Results are accepted only after an update has set the status "success" and
 * a conversation status. The first accepted results also book the pay, and `call.paid` keeps later
 * submissions from booking it again.
 */
import type { FastifyInstance } from "fastify";
import type {
  CallCreateReply,
  CallCreateRequest,
  CallResultItem,
  CallResultsReply,
  CallResultUpdate,
  CallStatusUpdate,
} from "../../src/api/records/call";
import { ErrorResponse } from "../ErrorResponse";
import type { Sandbox } from "../Sandbox";
import type { Agent } from "../world/agents";
import { conversationStatuses, type SandboxCall } from "../world/calls";
import type { SandboxContact } from "../world/contacts";
import { enquiriesOf, type SandboxJob } from "../world/jobs";
import { companyNumber } from "../world/pastCalls";
import { addTransactions, calculatePay, createIncome } from "../world/wallet";
import { checkSubscription } from "./contacts";
import { payTeamLeader } from "./teams";

/**
 * Goes into the body of the error as `error_code`, unlike the 404 that `findCall` passes as a
 * separate argument.
 */
const contactTakenCode = 404;

/** The fields of a call that its agent can update. */
const updatableFields = [
  "tags",
  "status",
  "duration",
  "notes",
  "level_id",
  "conversation_status",
  "conversation_reason",
];

/** Call statuses that do not change the status of the contact. */
const temporaryStatuses = ["calling", "cancel"];

/**
 * One request may carry a status change, a conversation outcome or both, so every field is
 * optional.
 */
type CallUpdate = Partial<CallStatusUpdate & CallResultUpdate>;

/**
 * Contact times and `try_again` count in seconds, while `at` of a call is in milliseconds.
 */
const getNowSeconds = () => Math.floor(Date.now() / 1000);

function readResults(text: unknown): CallResultItem[] {
  try {
    // A missing field becomes the text "undefined", which is not valid JSON, so it ends in the
    // same error as a broken list.
    const results = JSON.parse(String(text));
    if (Array.isArray(results)) {
      return results;
    }
  } catch {
    // Invalid JSON is rejected below, together with JSON that is not a list.
  }
  throw new ErrorResponse({ message: "Không đọc được kết quả cuộc gọi." });
}

/**
 * Whether a call counts as converted: the conversation was successful, and the contact gave the job's target answer.
 * For jobs without a target answer, a successful conversation is enough.
 */
function isConverted(call: SandboxCall, job: SandboxJob): boolean {
  // Enquiry ids arrive as text in the results, hence the conversion. With target enquiry 7 and
  // target result "yes", the item { enquiry_id: "7", data: "yes" } converts a call whose
  // conversation status is `talked`.
  const target = call.results?.find(({ enquiry_id }) => enquiry_id === String(job.target_enquiry));
  return (
    call.conversation_status === conversationStatuses.talked &&
    (!job.target_enquiry || target?.data === job.target_result)
  );
}

/**
 * Books experience and money for one call. The caller must set `call.converted` first, because the
 * pay depends on it, and must check `call.paid`, which is set here but not tested.
 */
function payForCall(sandbox: Sandbox, agent: Agent, job: SandboxJob, call: SandboxCall) {
  const { pay: income, bonus } = calculatePay(job, call.converted);
  call.paid = true;
  call.exp = job.exp ?? 0;
  // The team leader's share is worked out from the agent's own experience and full pay, and the
  // returned value is added to the agent's experience. With a job worth 10 and a returned 2, both
  // the call and the agent gain 12.
  call.exp += payTeamLeader(sandbox, agent, call.exp, income + bonus);
  agent.user.exp += call.exp;
  // Agents of a partner receive no money, because their calls are paid to the partner.
  if (!agent.user.partner_id) {
    agent.user.balance2 += income + bonus;
    addTransactions(sandbox.world.wallet, ...createIncome(call, job, getNowSeconds()));
  }
}

export function callRoutes(api: FastifyInstance, sandbox: Sandbox) {
  const findContact = (id: number | undefined) => sandbox.world.contacts.find((contact) => contact.id === id);

  const findCall = (agent: Agent, id: string): SandboxCall => {
    const call = sandbox.world.calls.find((candidate) => String(candidate.id) === id);
    // For an unknown id the left side is undefined, so a call that does not exist and a call of
    // another agent give the same 404.
    if (call?.uid !== agent.uid) {
      throw new ErrorResponse({ message: "Không tìm thấy cuộc gọi." }, 404);
    }
    return call;
  };

  api.post<{ Body: CallCreateRequest }>("/calls", (request) => {
    const agent = sandbox.requireAgent(request);
    const { job_id, data_id, to, tags } = request.body;
    const job = sandbox.getJob(job_id);
    checkSubscription(agent, job);
    const contact = findContact(data_id);
    // An agent may call a contact from the pool or one already assigned to them. A missing contact
    // leaves `isFree` undefined and is refused like a taken one.
    const isFree = contact && [null, agent.uid].includes(contact.owner);
    if (!isFree || contact.job_id !== job.id) {
      throw new ErrorResponse({ error_code: contactTakenCode, message: "Khách hàng này đã có người gọi." });
    }
    contact.owner = agent.uid;
    contact.attempt = (contact.attempt ?? 0) + 1;
    contact.last_called = getNowSeconds();
    // Set by the first call only; later calls change `last_called` and `attempt` but keep this
    // time.
    contact.first_call ??= contact.last_called;
    // The new id is one above that of the last call in the list, or 1 for an empty list, so calls
    // must stay in ascending order of id. The caller number falls back to the company's if the job
    // has no number with the requested id.
    const call: SandboxCall = {
      id: (sandbox.world.calls.at(-1)?.id ?? 0) + 1,
      uid: agent.uid,
      job_id: job.id,
      contact_id: contact.id,
      at: Date.now(),
      status: "new",
      converted: false,
      exp: 0,
      contact: contact.fullname,
      from: job.numbers?.find(({ id }) => id === request.body.number_id)?.number ?? companyNumber,
      to,
      tags,
    };
    sandbox.world.calls.push(call);
    const reply: CallCreateReply = {
      call: { id: call.id },
      number: { phoneRegisterOut: call.from ?? companyNumber },
    };
    return { success: true, ...reply };
  });

  /**
   * Creates a contact for a call that has none, like most calls in the sample data. The contact is needed when the
   * agent plans to call the customer again.
   */
  const createMissingContact = ({ uid, job_id, contact: fullname = "", to: phone = "", at }: SandboxCall) => {
    const { contacts } = sandbox.world;
    const calledAt = Math.floor(at / 1000);
    // The highest id is searched for, because `returnToPool` moves contacts and the last one need
    // not have it. `done` keeps the new contact with its agent when it is unblocked.
    const contact: SandboxContact = {
      id: Math.max(...contacts.map(({ id }) => id)) + 1,
      job_id,
      owner: uid,
      done: true,
      fullname,
      phone,
      data: { fullname, phone },
      call_results: {},
      try_again: null,
      attempt: 1,
      first_call: calledAt,
      last_called: calledAt,
      receive_at: calledAt,
    };
    contacts.push(contact);
    return contact;
  };

  const updateContact = (
    call: SandboxCall,
    { status, level_id, try_again, conversation_status }: CallUpdate,
  ) => {
    // Without a plan to call again, a call that has no contact is left without one, and there is
    // nothing to update.
    const contact = findContact(call.contact_id) ?? (try_again ? createMissingContact(call) : undefined);
    if (!contact) {
      return;
    }
    // Links a newly created contact to the call, so that later updates and results find it instead
    // of creating another.
    call.contact_id = contact.id;
    // A missing or temporary status keeps the old one: a contact with "success" still has it after
    // an update to "calling".
    contact.status = status && !temporaryStatuses.includes(status) ? status : contact.status;
    contact.level_id = level_id ?? contact.level_id;
    // A result without `try_again` cancels an earlier plan to call again.
    if (conversation_status) {
      // The call stores a point in time, the contact a delay after its last call. If the last call
      // was at 1000 and the agent asks at 1060 for 3600 seconds, the call gets 4660 and the
      // contact 3660, which `/data/try_again` adds up to 4660 again.
      contact.try_again = call.try_again ? call.try_again - (contact.last_called ?? 0) : null;
    }
  };

  api.put<{ Params: { id: string }; Body: CallUpdate }>("/calls/:id", (request) => {
    const call = findCall(sandbox.requireAgent(request), request.params.id);
    // Other fields in the body are dropped, so that a request cannot overwrite values such as
    // `uid`, `paid` or `converted`.
    const updates = Object.entries(request.body).filter(([field]) => updatableFields.includes(field));
    Object.assign(call, Object.fromEntries(updates));
    const { conversation_status, try_again } = request.body;
    // Must run before `updateContact`, which derives the contact's delay from `call.try_again`.
    // Zero stands for no plan.
    if (conversation_status) {
      call.try_again = try_again ? getNowSeconds() + try_again : 0;
    }
    updateContact(call, request.body);
    return { success: true };
  });

  // Changes nothing and only confirms that the call exists and belongs to the agent.
  api.get<{ Params: { id: string } }>("/calls/:id/ping", (request) => {
    findCall(sandbox.requireAgent(request), request.params.id);
    return { success: true };
  });

  // Stores the answers in the call and the contact. A repeated submission replaces the call's
  // results and evaluates the conversion again, but the pay stays as first booked.
  const saveResults = (agent: Agent, id: string, body: { results?: unknown }) => {
    const call = findCall(agent, id);
    const job = sandbox.getJob(call.job_id);
    const contact = findContact(call.contact_id);
    if (call.status !== "success" || !call.conversation_status) {
      throw new ErrorResponse({ message: "Cuộc gọi chưa nối máy." });
    }
    call.results = readResults(body.results);
    // Needs the results stored just above, and must precede the payment, which reads `converted`.
    call.converted = isConverted(call, job);
    if (contact) {
      // The contact keeps answers by enquiry code, which is also how `hasAnswer` looks them up.
      // For an enquiry with id 7 and code "age", the answer "30" to "7" is stored as `age`; an id
      // without a code is used as the key itself.
      const codes = new Map(enquiriesOf(job).map((enquiry) => [String(enquiry.id), enquiry.code]));
      for (const { enquiry_id, data } of call.results) {
        contact.call_results[codes.get(enquiry_id) ?? enquiry_id] = data;
      }
      // Only jobs of type 1 hand out contacts one by one, and a contact that is done is not handed
      // out again.
      contact.done = job.type === 1;
      contact.status = call.converted ? "converted" : "success";
    }
    if (!call.paid) {
      payForCall(sandbox, agent, job, call);
    }
    // Read after the payment, so that the reply contains the new balances.
    const { balance, balance2, exp, partner_id } = agent.user;
    // Accepts a letter of any script. Notes such as "123!" are reported as N01, but the results
    // are stored and paid all the same.
    const hasWords = /\p{L}/u.test(call.notes ?? "");
    const reply: CallResultsReply = {
      found_errors: hasWords ? [] : [{ code: "N01", description: "Ghi chú chưa có chữ nào" }],
      info: partner_id ? null : { balance, balance2, exp },
    };
    return { success: true, ...reply };
  };

  api.route<{ Params: { id: string }; Body: { results?: unknown } }>({
    method: ["POST", "PUT"],
    url: "/calls/:id/results",
    handler: async (request) => saveResults(sandbox.requireAgent(request), request.params.id, request.body),
  });
}
