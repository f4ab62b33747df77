/*
 * Checks that a stored call result, opened in the form and submitted unchanged, is sent back as it
 * was. Each case runs a stored call through storedInputs, a CallResult and the two functions that
 * build the requests, so reading and writing are tested as a pair. A time to call again is stored
 * as a moment but shown and sent as the seconds left, so those tests pass in fixed clock times.
 */
import type { PastCall } from "../../../../api/records/call";
import type { Enquiry, Job } from "../../../../api/records/job";
import { CallResult } from "../../callResultForm/CallResult";
import { toCallResultItems, toCallResultUpdate } from "../../callResultForm/callResultRules";
import { storedInputs } from "./storedInputs";

/**
 * Stored results name the enquiry by its code "c", while the form and the sent items use its id 7.
 */
const jobWith = (type: string) =>
  ({
    id: 1,
    scripts: [
      { id: 1, steps: [{ title: "", enquiries: [{ id: 7, code: "c", title: "", type } as Enquiry] }] },
    ],
  }) as Job;

/** Opens the result of a past call and submits it unchanged. Returns the form's inputs and the data that is sent. */
function resubmit(call: Partial<PastCall>, type = "text", [openedAt, submittedAt] = [0, 0]) {
  const job = jobWith(type);
  const inputs = new CallResult(storedInputs(job, { id: 5, ...call }, openedAt)).getSnapshot();
  return {
    inputs,
    items: toCallResultItems(job, inputs),
    update: toCallResultUpdate(job, inputs, { id: 5 }, submittedAt),
  };
}

/**
 * The form holds this text for a part of an address that is stored as null, and the submit has to
 * turn it back into null.
 */
const unknown = "Không có thông tin";
const address = (parts: object) => ({ country: "Việt Nam", province: "Huế", ...parts });

test.each([
  ["text", "Bé Na", "Bé Na"],
  ["checkbox", '["a",2]', ["a", 2]],
  ["order", "[]", null],
  ["order", '[{"code":"A","name":"Tea","quantity":2}]', [{ code: "A", name: "Tea", quantity: 2 }]],
  [
    "addressbox",
    JSON.stringify(address({ district: null, ward: null, address: null })),
    address({ district: unknown, ward: unknown, address: unknown }),
  ],
  ["addressbox", JSON.stringify(address({})), address({})],
  ["appointment", '{"date":"2027-01-30","time":"09:00"}', { date: "2027-01-30", time: "09:00" }],
])(
  "a stored %s answer %s is restored in the form, and unchanged when it is submitted again",
  (type, data, answer) => {
    const { inputs, items } = resubmit({ results: [{ code: "c", data }] }, type);
    expect(inputs.enquiries[7]).toEqual(answer);
    expect(items).toEqual([{ enquiry_id: "7", data }]);
  },
);

test("the rest of a stored result is unchanged, too, when it is submitted again", () => {
  const result = {
    notes: "No answer",
    level_id: 3,
    conversation_status: "khongnoigi",
    conversation_reason: 4,
  };
  expect(resubmit({ ...result, try_again: 0 }).update).toEqual({ ...result, try_again: 0 });
});

const openingTime = Date.UTC(2027, 0, 30, 9);
const secondsAt = (minutes: number) => openingTime / 1000 + minutes * 60;

// For example, 180 minutes ahead are shown as 180 * 60 = 10800 seconds, and 30 minutes later 10800
// - 1800 = 9000 are sent. A time that has passed is sent as 1, because 0 would mean "no".
test.each([
  ["in the future stays the same", secondsAt(180), 10800, 30, 9000],
  ['that passes while the form is open becomes "yes, at an unknown time"', secondsAt(10), 600, 30, 1],
  ['in the past becomes "yes, at an unknown time"', secondsAt(-5), 1, 0, 1],
  ['in less than a second does not become "no"', openingTime / 1000 + 0.3, 1, 0, 1],
  ['that was answered with "no" stays "no"', 0, 0, 30, 0],
  ["that was not answered stays unanswered", null, null, 30, null],
])("a time to call again %s", (_, try_again, shown, minutesLater, expected) => {
  const { inputs, update } = resubmit({ try_again }, "text", [
    openingTime,
    openingTime + minutesLater * 60_000,
  ]);
  expect(inputs.callAgain).toBe(shown);
  expect(update.try_again).toBe(expected);
});

test("a new choice replaces the stored time to call again", () => {
  const job = jobWith("text");
  const result = new CallResult(storedInputs(job, { id: 5, try_again: secondsAt(180) }, openingTime));
  // The choice clears the stored moment, so the submit a minute later sends 600, not 600 - 60 =
  // 540.
  result.onCallAgainStatusChanged(600);
  expect(toCallResultUpdate(job, result.getSnapshot(), { id: 5 }, openingTime + 60_000).try_again).toBe(600);
});
