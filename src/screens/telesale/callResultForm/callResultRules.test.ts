/*
 * Tests the rules that decide whether a result may be submitted and what is sent for it. Small
 * jobs and inputs are built by helpers and passed to the pure functions of `callResultRules`, with
 * no server or screen. The first two tables cover the check of the inputs, the third covers the
 * update of the call, and the last group covers the encoded answers.
 */
import type { Enquiry, Job } from "../../../api/records/job";
import { TextTables } from "../../../languages/TextTables";
import type { EnquiryAnswer } from "./answers";
import { CallResult, type CallResultInputs } from "./CallResult";
import { findInputError, toCallResultItems, toCallResultUpdate } from "./callResultRules";
import { jobCallFormTexts } from "./jobCallFormTexts";

/**
 * The status values are sent unchanged as `conversation_status`, so they must match the ones the
 * rules compare with.
 */
const busy = "bangoilaisau";
const canTalk = "dongytraodoi";
const noSignal = "khongnoigi";
const noNeed = "khongconhucau";
const reject = "saidoituong";

const text = jobCallFormTexts(TextTables.en);
/**
 * A ward with this text counts as filled in for a required address, but is sent as null.
 */
const unknown = "Không có thông tin";
const address = {
  country: "Việt Nam",
  province: "Huế",
  district: "Phong Điền",
  ward: unknown,
  address: "3 Lê Lợi",
};
/**
 * Complete in all three fields; a case below blanks the notes to show that they are required too.
 */
const appointment = { date: "2027-01-30", time: "09:00", notes: "Ask for the manager" };

/**
 * The step has no `showDetails`, so the cases below also prove that enquiries in a closed step are
 * checked and sent.
 */
function jobWith(enquiries: Partial<Enquiry>[], try_again?: string): Job {
  const steps = [{ title: "Closed step", enquiries: enquiries as Enquiry[] }];
  return { id: 1, title: "", company_id: 1, type: 1, settings: { try_again }, scripts: [{ id: 1, steps }] };
}

/**
 * The extra fields are spread last so that a case can override the defaults, as the one with
 * `active: 0` does.
 */
const jobWithEnquiry = (type: string, enquiryFields: object = {}) =>
  jobWith([{ id: 7, title: "Email", type, active: 1, required: 1, ...enquiryFields } as Partial<Enquiry>]);
/**
 * The defaults are a conversation with notes, which pass the check on their own; an error
 * therefore comes from what a case changes. A real `CallResult` fills in the remaining fields.
 */
const inputs = (changes: Partial<CallResultInputs>) =>
  new CallResult({ notes: "n", callStatus: canTalk, ...changes }).getSnapshot();

// Being answered is not the same as being truthy: the option 0 counts, and so does null for an
// order, as it says that nothing is wanted. An empty order does not count. The unsupported type
// "rating" never blocks, because the agent could not answer it.
test.each<[string, EnquiryAnswer | undefined, boolean]>([
  ["text", "", false],
  ["text", "a", true],
  ["combobox", undefined, false],
  ["combobox", 0, true],
  ["checkbox", [], false],
  ["checkbox", ["a"], true],
  ["addressbox", { ...address, district: "" }, false],
  ["addressbox", address, true],
  ["appointment", { ...appointment, notes: "" }, false],
  ["appointment", appointment, true],
  ["order", undefined, false],
  ["order", [], false],
  ["order", null, true],
  ["rating", undefined, true],
])("a required %s enquiry with the answer %j counts as answered: %s", (type, answer, isAnswered) => {
  // The key 7 is the id that `jobWithEnquiry` gives to its enquiry.
  const error = findInputError(jobWithEnquiry(type), inputs({ enquiries: { 7: answer } }), text);
  expect(error).toBe(isAnswered ? null : "The enquiry Email can't be left blank");
});

// Some cases leave several inputs blank to fix the order of the messages: enquiries come first,
// then the notes, then the status. The further questions depend on the status; for a busy contact,
// the choice 0 is an answer, while a missing choice is an error.
test.each<[string, Job, Partial<CallResultInputs>, string | null]>([
  [
    "an enquiry before the notes",
    jobWithEnquiry("text"),
    { notes: "", callStatus: null },
    "The enquiry Email can't",
  ],
  ["no inactive enquiry", jobWithEnquiry("text", { active: 0 }), {}, null],
  ["no enquiry if there was no conversation", jobWithEnquiry("text"), { callStatus: reject }, null],
  ["the notes before the status", jobWith([]), { notes: "", callStatus: null }, "Note can't"],
  ["the status", jobWith([]), { callStatus: null }, "Call result status can't"],
  ["the conversation reason", jobWith([]), { callStatus: noNeed }, "Conversation reason can't"],
  ["when to call a busy contact again", jobWith([]), { callStatus: busy }, "Call again state can't"],
  [
    "nothing more if the busy contact will not be called again",
    jobWith([]),
    { callStatus: busy, callAgain: 0 },
    null,
  ],
  ["no time to call again if the job does not offer that", jobWith([], "0"), { callStatus: busy }, null],
  ["no enquiry of a job without scripts", { ...jobWith([]), scripts: null, settings: null }, {}, null],
])("requires %s", (_, job, changes, expectedError) => {
  // null passes through `&&` unchanged and then requires that there is no error; a text has to
  // occur in the message.
  const error = findInputError(job, inputs(changes), text);
  expect(error).toEqual(expectedError && expect.stringContaining(expectedError));
});

// The last column holds only the fields that vary. `toEqual` ignores properties that are
// undefined, so a field that is missing there may be absent or undefined in the update, but must
// not have a value. The wrong person shows this: 600 is chosen, yet no `try_again` may be sent.
test.each<[string, string | undefined, Partial<CallResultInputs>, object]>([
  ["a conversation without a choice whether to call again", undefined, {}, { try_again: null }],
  ["a busy contact", "1", { callStatus: busy, callAgain: 600 }, { try_again: 600 }],
  ["a busy contact of a job that never calls again", "0", { callStatus: busy }, {}],
  [
    "a contact without a signal",
    "",
    { callStatus: noSignal, conversationReason: 4, callAgain: 0 },
    { conversation_reason: 4, try_again: 0 },
  ],
  [
    "a contact who needs nothing",
    "1",
    { callStatus: noNeed, conversationReason: 9 },
    { conversation_reason: 9 },
  ],
  ["a wrong person", "1", { callStatus: reject, callAgain: 600 }, {}],
])("the update that is sent for %s", (_, tryAgain, changes, expectedFields) => {
  const state = inputs({ ...changes, level: 3 });
  // The id is not among the expected fields; status and duration are copied into the update.
  const call = { id: 5, status: "success", duration: 61 };
  expect(toCallResultUpdate(jobWith([], tryAgain), state, call)).toEqual({
    status: "success",
    duration: 61,
    notes: "n",
    level_id: 3,
    conversation_status: state.callStatus,
    ...expectedFields,
  });
});

describe("the answers that are sent", () => {
  // The ids start at 9, so the types get 9 to 16 in this order. Sorting must be numeric for that
  // range: as text, "10" would come before "9".
  const types = ["text", "combobox", "checkbox", "addressbox", "appointment", "order", "order", "text"];
  const job = jobWith(
    types.map((type, index) => ({ id: index + 9, type, active: false }) as Partial<Enquiry>),
  );
  const lines = [{ code: "A", name: "Tea", quantity: 2 }];
  // Listed from high to low so that the order in the source differs from the expected one. 16 has
  // no entry and gives no item, and 99 belongs to no enquiry of the job and is dropped.
  const enquiries = {
    15: null,
    14: lines,
    13: { date: "2027-01-30" },
    12: address,
    11: [],
    10: 0,
    9: "",
    99: "of another script",
  };

  // Options and texts are sent as they are, so 0 stays a number, while lists and objects become
  // JSON text. An order of nothing is sent as "[]", like an empty checkbox. The enquiries are
  // inactive, which does not keep their answers from being sent.
  test("are sorted by enquiry id and encoded by type, and include cleared ones", () => {
    expect(toCallResultItems(job, inputs({ enquiries }))).toEqual([
      { enquiry_id: "9", data: "" },
      { enquiry_id: "10", data: 0 },
      { enquiry_id: "11", data: "[]" },
      { enquiry_id: "12", data: JSON.stringify({ ...address, ward: null }) },
      { enquiry_id: "13", data: '{"date":"2027-01-30"}' },
      { enquiry_id: "14", data: JSON.stringify(lines) },
      { enquiry_id: "15", data: "[]" },
    ]);
  });

  // The same answers are still in the inputs here, left from before the status was changed, for
  // instance; without a conversation, none of them may be sent.
  test.each([busy, noSignal, noNeed, reject])("are an empty list for the status %s", (callStatus) => {
    expect(toCallResultItems(job, inputs({ enquiries, callStatus }))).toEqual([]);
  });
});
