/*
 * Creates the sandbox's jobs: a fixed list with ids from 101 to 109, followed by as many generated
 * open jobs as the caller wants, with ids from 201. Both kinds take their texts and script from
 * `withScript`, except the one job that has no script. Open jobs are made by cycling through
 * `openJobTemplates` and laying the special conditions for their id on top. The ids tie the
 * sandbox data together, because contacts, frequent questions and notifications are looked up by
 * them.
 */
import type { Enquiry, Job, JobSettings } from "../../src/api/records/job";
import { openJobTemplates } from "./openJobTemplates";
import { createScript, type ScriptTexts, scripts } from "./scripts";

/**
 * The three omitted API fields cannot be read from a sandbox job. The company, for example, has to
 * be found through `company_id`, as `jobFieldsOf` in `notifications.ts` does.
 */
export interface SandboxJob extends Omit<Job, "company" | "subscribe" | "subscriber_count"> {
  /** How many agents work on the job in addition to the agents in the sample data. */
  otherAgents: number;
  /** The `reason` with which all new subscriptions are rejected; undefined if agents can subscribe. */
  rejectionReason?: string;
}

const standardType = 1;
/**
 * In `currentJobs` this type and the two target fields are set by hand and go together, as in jobs
 * 102 and 104. For open jobs, `createOpenJob` derives both from the template's `target`.
 */
const followingType = 2;

/**
 * Used only by job 103, which is also the only one whose settings have `allow_choose_number` set
 * to "1".
 */
const numbers = [
  { id: 1, telco: "Sông Hồng", number: "0240000001" },
  { id: 2, telco: "Sông Tiền", number: "0280000002" },
];

/**
 * The defaults, in which numbers and switches are strings too. Several jobs hold this very object,
 * not a copy, so changing it through one job would change the others. Jobs with different values
 * spread it into a new object.
 */
const settings: JobSettings = {
  converted_bonus: "",
  quiz_url: "",
  try_again: "1",
  allow_choose_number: "0",
  data_security: "1",
  datagrid: "",
};

/**
 * Ordered from the weakest to the best. `assignToAgent` in `contacts.ts` counts from the end:
 * answer 0 gives level 3 and answer 2 gives level 1, so a new level must be inserted at its rank.
 */
const levels = [
  { id: 1, title: "Mới tìm hiểu" },
  { id: 2, title: "Quan tâm" },
  { id: 3, title: "Sẵn sàng mua" },
];

/**
 * Uses one id for both the job and its script, and copies the three texts from the script to the
 * job so that the two agree. The target questions of jobs are written as the job id times 100 plus
 * a number, such as 10202 for job 102.
 */
function withScript(id: number, texts: ScriptTexts) {
  const script = createScript(texts, id);
  const { outline, objective, guide } = script;
  return { id, outline, objective, guide, scripts: [script] };
}

/** Jobs that agents already work on. Each one covers another case that the application has to handle. */
const currentJobs: SandboxJob[] = [
  {
    ...withScript(101, scripts.insurance),
    title: "Giới thiệu gói bảo hiểm gia đình",
    company_id: 11,
    status: 1,
    type: standardType,
    price: 15000,
    commission: 0.2,
    promotion: 0,
    exp: 5,
    settings: { ...settings, converted_bonus: "30000" },
    levels,
    helper_url: "sandbox://information/bao-hiem",
    otherAgents: 38,
  },
  {
    ...withScript(102, scripts.english),
    title: "Mời phụ huynh cho bé học thử tiếng Anh",
    company_id: 12,
    status: 1,
    type: followingType,
    price: 12000,
    commission: 0.2,
    promotion: 0,
    exp: 4,
    settings: { ...settings, data_security: "0", datagrid: "Lớp, Trường" },
    levels,
    target_enquiry: 10202,
    target_result: "Muốn học thử",
    otherAgents: 21,
  },
  {
    ...withScript(103, scripts.coffee),
    title: "Chăm sóc khách đặt cà phê văn phòng",
    company_id: 13,
    status: 1,
    type: standardType,
    price: 10000,
    commission: 0.1,
    promotion: 1.5,
    exp: 3,
    settings: { ...settings, allow_choose_number: "1" },
    numbers,
    otherAgents: 12,
  },
  {
    ...withScript(104, scripts.dentist),
    title: "Nhắc lịch khám răng định kỳ",
    company_id: 14,
    status: 1,
    type: followingType,
    price: 8000,
    commission: 0.25,
    promotion: 0,
    exp: 2,
    settings: { ...settings, data_security: "2", datagrid: "Lần khám trước" },
    target_enquiry: 10401,
    target_result: "Có",
    otherAgents: 9,
  },
  {
    ...withScript(105, scripts.survey),
    title: "Khảo sát khách mua nội thất trọn nhà",
    company_id: 15,
    status: 1,
    type: standardType,
    price: 40000,
    commission: 0.2,
    promotion: 0,
    exp: 12,
    settings: { ...settings, try_again: "0" },
    otherAgents: 5,
  },
  {
    // A job without `settings`.
    ...withScript(106, scripts.delivery),
    title: "Xác nhận lịch giao nội thất",
    company_id: 15,
    status: 1,
    type: standardType,
    price: 6000,
    commission: 0.2,
    exp: 2,
    otherAgents: 3,
  },
  {
    // A job without a script.
    id: 107,
    title: "Tư vấn gói mạng cho nhà trọ",
    company_id: 16,
    status: 1,
    type: standardType,
    price: 9000,
    commission: 0.2,
    promotion: 0,
    exp: 3,
    outline: "<p>Kịch bản sẽ có trong tuần này.</p>",
    settings,
    scripts: [],
    otherAgents: 0,
  },
  {
    // A job whose contacts have no valid phone numbers.
    ...withScript(108, scripts.broadband),
    title: "Gọi lại khách đăng ký lắp mạng",
    company_id: 16,
    status: 1,
    type: standardType,
    price: 9000,
    commission: 0.2,
    promotion: 0,
    exp: 3,
    settings,
    otherAgents: 7,
  },
  {
    ...withScript(109, scripts.gifts),
    title: "Chương trình Tết của nhà vườn",
    company_id: 17,
    status: 0,
    type: standardType,
    price: 7000,
    commission: 0.2,
    promotion: 0,
    exp: 2,
    settings,
    otherAgents: 16,
  },
];

/** Special conditions of open jobs, by job id: a test before the subscription, or a reason for rejecting it. */
const conditions: Record<number, Partial<SandboxJob>> = {
  203: { test_id: "T203" },
  205: { settings: { ...settings, quiz_url: "sandbox://information/trac-nghiem" } },
  206: { rejectionReason: "not_qualified" },
  208: { rejectionReason: "ban_subscribe" },
  210: { rejectionReason: "rejected" },
  211: { rejectionReason: "invalid_job" },
};

/** Creates an open job. When the templates are used up, they are repeated with a number in the title. */
function createOpenJob(index: number): SandboxJob {
  // `target` and `script` are taken out here so that the spread of `job` below does not copy them
  // to the result. The cast removes undefined from the type; the remainder stays within the list
  // as long as the list is not empty.
  const { target, script, title, ...job } = openJobTemplates[
    index % openJobTemplates.length
  ] as (typeof openJobTemplates)[number];
  const id = 201 + index;
  // With 12 templates, indexes 0 to 11 are round 1 and keep their titles. Index 12 becomes job 213
  // in round 2, with the first template's title followed by "đợt 2".
  const round = Math.floor(index / openJobTemplates.length) + 1;
  // The order of the spreads matters: `conditions` comes last so that the settings of job 205
  // replace the defaults. Index 2 gives job 203 with the target "Có", so its type is 2,
  // `target_enquiry` is 20301, `otherAgents` is 14 and `test_id` is "T203".
  return {
    ...withScript(id, script),
    title: round > 1 ? `${title}, đợt ${round}` : title,
    ...job,
    status: 1,
    type: target ? followingType : standardType,
    ...(target && { target_enquiry: id * 100 + 1, target_result: target }),
    commission: 0.2,
    settings,
    otherAgents: (index * 7) % 41,
    ...conditions[id],
  };
}

/**
 * Lists the questions of all steps of the first script, in order; any further scripts are ignored.
 * A job without a script gives an empty list, so callers need no check of their own.
 */
export function enquiriesOf({ scripts }: SandboxJob): Enquiry[] {
  return scripts?.[0]?.steps?.flatMap((step) => step.enquiries ?? []) ?? [];
}

/**
 * The order matters to `createContacts`, which numbers contacts and draws random values job by
 * job: moving a job changes the contacts of those after it. The current jobs are the same objects
 * on each call, while open jobs are created anew.
 */
export function createJobs(openJobs: number): SandboxJob[] {
  return [...currentJobs, ...Array.from({ length: openJobs }, (_, index) => createOpenJob(index))];
}
