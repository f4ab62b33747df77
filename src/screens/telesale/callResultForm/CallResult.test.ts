/*
 * Tests the state of the form without rendering it: how a new value is combined with the earlier
 * answer, what a new status resets, and how a date and a time become seconds. Each test calls the
 * change methods of a CallResult and compares its snapshot.
 */
import type { Enquiry, OrderLine } from "../../../api/records/job";
import type { EnquiryAnswer } from "./answers";
import { CallResult } from "./CallResult";

/**
 * The answers are keyed by enquiry id, so 7 is also the key in the tests below.
 */
const enquiry = (type: string) => ({ id: 7, code: "c", title: "Question", type }) as Enquiry;
const line = (code: string, quantity: number, name = code): OrderLine => ({
  code,
  name,
  price: 100,
  quantity,
});

// The columns are the title, the enquiry type, the answer before, the value that is passed in and
// the answer after. For an order, an empty list differs from null: only null says that the contact
// orders nothing.
test.each<[string, string, EnquiryAnswer | undefined, EnquiryAnswer | OrderLine, EnquiryAnswer | undefined]>([
  ["a text is replaced", "text", "a", "ab", "ab"],
  ["the first ticked option starts a list", "checkbox", undefined, "x", ["x"]],
  ["the next ticked option is appended", "checkbox", ["y"], "x", ["y", "x"]],
  ["an option that is pressed again is removed", "checkbox", ["x"], "x", []],
  ["a product is added", "order", [line("A", 1)], line("B", 2), [line("A", 1), line("B", 2)]],
  [
    "a new quantity keeps the rest of the product's line",
    "order",
    [line("A", 5, "as ordered"), line("B", 1)],
    line("A", 2, "as listed"),
    [line("A", 2, "as ordered"), line("B", 1)],
  ],
  ["removing the last product leaves an empty order", "order", [line("A", 1)], line("A", 0), []],
  [
    "removing a product that was not ordered changes nothing",
    "order",
    [line("A", 1)],
    line("B", 0),
    [line("A", 1)],
  ],
  ["null is the answer that the contact orders nothing", "order", [line("A", 1)], null, null],
  [
    "a product replaces the answer that the contact orders nothing",
    "order",
    null,
    line("A", 1),
    [line("A", 1)],
  ],
  ["an enquiry of an unknown type has no answer", "rating", undefined, "5", undefined],
])("%s", (_, type, before, value, after) => {
  // For the unknown type, changeAnswer yields undefined, and CallResult then leaves its state
  // alone.
  const result = new CallResult({ enquiries: { 7: before } });
  result.onEnquiryValueChanged(enquiry(type), value);
  expect(result.getSnapshot().enquiries[7]).toEqual(after);
});

test("choosing a status resets the conversation reason, but no other input", () => {
  const result = new CallResult({ enquiries: { 7: "a" }, notes: "n", callAgain: 600, conversationReason: 3 });
  result.onCallResultStatusChanged("khongconhucau");
  expect(result.getSnapshot()).toMatchObject({
    enquiries: { 7: "a" },
    notes: "n",
    callAgain: 600,
    conversationReason: "",
  });
});

describe("a chosen date and time to call again", () => {
  const now = new Date(2027, 0, 30, 16, 20, 30);
  const day = (date: number) => new Date(2027, 0, date);
  // The 59 seconds must not count, because only the hour and the minute of a picked time are used.
  const at = (hours: number, minutes: number) => new Date(2027, 0, 30, hours, minutes, 59);

  test("is converted to seconds from now", () => {
    const result = new CallResult();
    expect(result.onCallAgainDateTimeChosen(day(31), at(9, 0), now)).toBe(true);
    // From 16:20:30 to midnight it is 7:39:30, and 9 more hours make 16:39:30. The day comes from
    // the first argument, although the time value lies on the 30th.
    expect(result.getSnapshot().callAgain).toBe(16 * 3600 + 39 * 60 + 30);
  });

  test("is rejected if it is in the past, and the earlier answer stays", () => {
    const result = new CallResult({ callAgain: 3600 });
    // 16:20:59 is cut to 16:20:00, which is 30 seconds before now, so the current minute already
    // counts as past.
    expect(result.onCallAgainDateTimeChosen(day(30), at(16, 20), now)).toBe(false);
    expect(result.getSnapshot()).toMatchObject({ callAgain: 3600, callAgainSelectedDate: null });
  });

  test("is cleared by the next choice", () => {
    const result = new CallResult();
    // Fills all four fields first, so that the expectation below shows that "no" clears the exact
    // time as well.
    result.onCallAgainDateTimeChosen(day(31), at(9, 0), now);
    result.onCallAgainAfterTimeZeroClicked();
    expect(result.getSnapshot()).toMatchObject({
      callAgain: 0,
      callAgainAt: null,
      callAgainSelectedDate: null,
      callAgainSelectedTime: null,
    });
  });
});
