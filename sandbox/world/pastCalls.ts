import type { Agent } from "./agents";
import { createAnswers } from "./answers";
import { conversationStatuses, type SandboxCall, startOfDay } from "./calls";
import type { SandboxContact } from "./contacts";
import type { Customer } from "./customers";
import type { SandboxJob } from "./jobs";
import { createRandom, type Random } from "./people";

interface Outcome {
  conversation_status: string;
  notes: string[];
  /** The shortest and the longest duration in seconds. */
  durationRange: [from: number, to: number];
  /** The API's reason code: 1 to 4 if the contact said nothing, 5 to 11 if the contact needs nothing. */
  conversation_reason?: number;
}

const successfulOutcome: Outcome = {
  conversation_status: conversationStatuses.talked,
  notes: [
    "Khách hỏi kỹ về phí, hẹn gửi thêm thông tin qua tin nhắn.",
    "Khách vui vẻ, nhận lời ngay.",
    "Hai vợ chồng cùng nghe máy, quan tâm phần học phí của con.",
    "Khách quen, nhớ giọng mình.",
  ],
  durationRange: [58, 265],
};

const otherOutcomes: Outcome[] = [
  {
    conversation_status: conversationStatuses.busy,
    notes: ["Khách đang họp.", "Đang lái xe, gọi lại sau."],
    durationRange: [9, 24],
  },
  {
    conversation_status: conversationStatuses.noNeed,
    notes: ["Khách đã dùng bên khác, thấy hài lòng.", "Khách chê phí cao."],
    durationRange: [22, 95],
    conversation_reason: 7,
  },
  {
    conversation_status: conversationStatuses.silent,
    notes: ["Nhấc máy nhưng không nói gì."],
    durationRange: [6, 14],
    conversation_reason: 4,
  },
  {
    conversation_status: conversationStatuses.wrongPerson,
    notes: ["Số này nay là của người khác."],
    durationRange: [12, 30],
  },
];

export const companyNumber = "0280000000";

/** Creates a few sets of answers for a job. All calls share them, because creating answers for each one is too slow. */
function prepareAnswers(job: SandboxJob, now: number, random: Random) {
  const createAnswerSets = (converted: boolean) =>
    Array.from({ length: 8 }, () => createAnswers(job, { at: now, converted }, random));
  return { converted: createAnswerSets(true), talked: createAnswerSets(false) };
}

type Answers = ReturnType<typeof prepareAnswers>;

/** Returns a copy of a sample call with a random result, in the form in which agents record it. */
function addResult(
  call: SandboxCall,
  job: SandboxJob,
  { converted, talked: other }: Answers,
  customer: Customer,
  random: Random,
): SandboxCall {
  // In jobs without a target answer, every successful conversation counts as converted. So a call that is not
  // converted cannot have been successful.
  const hasTalked = call.converted || (Boolean(job.target_enquiry) && random.between(0, 1) === 1);
  const {
    notes,
    durationRange: durationLimits,
    ...outcome
  } = hasTalked ? successfulOutcome : random.pick(otherOutcomes);
  // `Object.assign`, because spreading both objects is far too slow for thousands of calls.
  return Object.assign({}, call, outcome, {
    notes: random.pick(notes),
    duration: random.between(...durationLimits),
    from: random.pick(job.numbers?.map(({ number }) => number) ?? [companyNumber]),
    to: customer.phone,
    contact: random.between(0, 9) ? customer.fullname : "",
    level_id: hasTalked && job.levels ? random.pick(job.levels).id : "",
    results: hasTalked ? random.pick(call.converted ? converted : other) : [],
    reported: random.between(0, 24) ? [] : [{ reason: "Khách phàn nàn về giờ gọi" }],
    try_again: 0,
    paid: true,
  });
}

/**
 * Adds the previous call with a contact who wants to be called again. Does not create a call, but changes one of the
 * agent's sample calls from the day of `last_called`.
 */
function assignCallTo(contact: SandboxContact, calls: SandboxCall[]) {
  const at = (contact.last_called ?? 0) * 1000;
  const [from, until] = [startOfDay(at), startOfDay(at, 1)];
  const call = calls.find(
    (candidate) =>
      candidate.uid === contact.owner &&
      candidate.job_id === contact.job_id &&
      !candidate.contact_id &&
      !candidate.converted &&
      candidate.at >= from &&
      candidate.at < until,
  );
  if (call) {
    Object.assign(call, {
      at,
      contact_id: contact.id,
      to: contact.phone,
      contact: contact.fullname,
      conversation_status: conversationStatuses.busy,
      conversation_reason: undefined,
      results: [],
      notes: "Khách nhờ gọi lại.",
      level_id: "",
      duration: 17,
      try_again: (contact.last_called ?? 0) + (contact.try_again ?? 0),
    } satisfies Partial<SandboxCall>);
  }
}

export function describePastCalls(
  {
    agents,
    jobs,
    contacts,
    calls,
  }: {
    agents: Agent[];
    jobs: SandboxJob[];
    contacts: SandboxContact[];
    calls: SandboxCall[];
  },
  customers: Customer[],
  now: number,
): SandboxCall[] {
  const random = createRandom(13);
  const accountIds = new Set(agents.filter(({ password }) => password).map(({ uid }) => uid));
  const calledJobIds = new Set(calls.map(({ job_id }) => job_id));
  const jobsWithAnswers = new Map(
    jobs
      .filter(({ id }) => calledJobIds.has(id))
      .map((job) => [job.id, { job, answers: prepareAnswers(job, now, random) }]),
  );
  const callsWithResults = calls.map((call) => {
    const jobWithAnswers = accountIds.has(call.uid) ? jobsWithAnswers.get(call.job_id) : undefined;
    return jobWithAnswers
      ? addResult(call, jobWithAnswers.job, jobWithAnswers.answers, random.pick(customers), random)
      : call;
  });
  for (const contact of contacts.filter(({ try_again }) => try_again !== null)) {
    assignCallTo(contact, callsWithResults);
  }
  return callsWithResults
    .sort((a, b) => a.at - b.at)
    .map((call, index) => Object.assign(call, { id: 40001 + index }));
}
