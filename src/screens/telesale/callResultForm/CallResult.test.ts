import type { Enquiry, OrderLine } from "../../../api/records/job";
import type { EnquiryAnswer } from "./answers";
import { CallResult } from "./CallResult";

const enquiry = (type: string) => ({ id: 7, code: "c", title: "Question", type }) as Enquiry;
const line = (code: string, quantity: number, name = code): OrderLine => ({
  code,
  name,
  price: 100,
  quantity,
});

test.each<[string, string, EnquiryAnswer | undefined, EnquiryAnswer | OrderLine, EnquiryAnswer | undefined]>([
  ["a text is replaced", "text", "a", "ab", "ab"],
  ["the first tick begins a list", "checkbox", undefined, "x", ["x"]],
  ["a tick goes to the end", "checkbox", ["y"], "x", ["y", "x"]],
  ["a second tick takes the first away", "checkbox", ["x"], "x", []],
  ["a product is added", "order", [line("A", 1)], line("B", 2), [line("A", 1), line("B", 2)]],
  [
    "the quantity of a product is replaced, the rest of its line stays",
    "order",
    [line("A", 5, "as ordered"), line("B", 1)],
    line("A", 2, "as listed"),
    [line("A", 2, "as ordered"), line("B", 1)],
  ],
  ["the last product leaves an empty order", "order", [line("A", 1)], line("A", 0), []],
  ["a product that is not there stays away", "order", [line("A", 1)], line("B", 0), [line("A", 1)]],
  ["no product at all is an answer", "order", [line("A", 1)], null, null],
  ["a product after all", "order", null, line("A", 1), [line("A", 1)]],
  ["an unknown type takes no answer", "rating", undefined, "5", undefined],
])("%s", (_, type, before, value, after) => {
  const result = new CallResult({ enquiries: { 7: before } });
  result.onEnquiryValueChanged(enquiry(type), value);
  expect(result.getSnapshot().enquiries[7]).toEqual(after);
});

test("another status drops the reason and nothing else", () => {
  const result = new CallResult({ enquiries: { 7: "a" }, notes: "n", callAgain: 600, conversationReason: 3 });
  result.onCallResultStatusChanged("khongconhucau");
  expect(result.getSnapshot()).toMatchObject({
    enquiries: { 7: "a" },
    notes: "n",
    callAgain: 600,
    conversationReason: "",
  });
});

describe("a call-again time of the agent's own", () => {
  const now = new Date(2027, 0, 30, 16, 20, 30);
  const day = (date: number) => new Date(2027, 0, date);
  const at = (hours: number, minutes: number) => new Date(2027, 0, 30, hours, minutes, 59);

  test("counts from the moment of the choice", () => {
    const result = new CallResult();
    expect(result.onCallAgainDateTimeChosen(day(31), at(9, 0), now)).toBe(true);
    expect(result.getSnapshot().callAgain).toBe(16 * 3600 + 39 * 60 + 30);
  });

  test("that is past leaves the earlier answer", () => {
    const result = new CallResult({ callAgain: 3600 });
    expect(result.onCallAgainDateTimeChosen(day(30), at(16, 20), now)).toBe(false);
    expect(result.getSnapshot()).toMatchObject({ callAgain: 3600, callAgainSelectedDate: null });
  });

  test("is forgotten with the next choice", () => {
    const result = new CallResult();
    result.onCallAgainDateTimeChosen(day(31), at(9, 0), now);
    result.onCallAgainAfterTimeZeroClicked();
    expect(result.getSnapshot()).toMatchObject({
      callAgain: 0,
      callAgainSelectedDate: null,
      callAgainSelectedTime: null,
    });
  });
});
