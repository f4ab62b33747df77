/*
 * Checks the texts and prices that the form displays, using the English text table. The tests call
 * the formatting functions directly, without drawing a component, and compare whole strings, so a
 * change in rounding, punctuation or wording makes them fail.
 */
import type { CallResultsReply } from "../../../api/records/call";
import type { OrderLine } from "../../../api/records/job";
import { TextTables } from "../../../languages/TextTables";
import { getCallAfterTimeString } from "./callAgainTexts";
import { jobCallFormTexts } from "./jobCallFormTexts";
import { getDiscount, getOrderPrices, getProductPrices } from "./orderPrices";
import { pastCallFormTexts } from "./pastCallFormTexts";
import { submittedAlert } from "./submittedAlert";

const texts = TextTables.en;
const text = jobCallFormTexts(texts);

test("the form of a past call has the same texts as that of a new call, except for one hint", () => {
  const callAgain = { ...text.callAgain, hint: expect.stringMatching(/^Choose Yes when/) };
  expect(pastCallFormTexts(texts)).toEqual({ ...text, callAgain });
});

// Values are rounded within the chosen unit: 90 seconds are 1.5 minutes and become 2. The unit is
// chosen before rounding, so 3599 seconds read "60 minutes" and not "1 hour". 1 is not shown as a
// second, and -1 selects the custom time, which has no date yet in these cases.
test.each([
  [0, "0 second"],
  [1, "Unknown"],
  [59, "59 seconds"],
  [90, "2 minutes"],
  [3599, "60 minutes"],
  [3600, "1 hour"],
  [5400, "2 hours"],
  [172800, "2 days"],
  [2592000, "1 month"],
  [62208000, "2 years"],
  [-1, "Select date time"],
])("%d seconds are shown as %s", (seconds, expected) => {
  const noTime = { callAgainSelectedDate: null, callAgainSelectedTime: null };
  expect(getCallAfterTimeString(seconds, noTime, texts, text)).toBe(expected);
});

test("the option for a custom time shows the chosen date and time", () => {
  // Months count from 0, so 2 is March. The day comes from the first value and the clock time from
  // the second, whose own day, 30 January, must not appear.
  const chosen = {
    callAgainSelectedDate: new Date(2027, 2, 5),
    callAgainSelectedTime: new Date(2027, 0, 30, 9, 5),
  };
  expect(getCallAfterTimeString(-1, chosen, texts, text)).toBe("2027-03-05 09:05");
});

// In the first row, 250 × 3 is 750, and 10% less is 675. A discount without a percent sign is an
// amount per unit and is not capped, hence -50. A price that is not a number gives an empty
// string, while a null `originPrice` means that there is no discount at all.
test.each([
  [{ price: 250, discount: "10%" }, 3, { price: "675", originPrice: "750" }],
  [{ price: "200", discount: 15 }, 1, { price: "185", originPrice: "200" }],
  [{ price: 100000, discount: "12.5%" }, 2, { price: "175,000", originPrice: "200,000" }],
  [{ price: 100, discount: "150" }, 1, { price: "-50", originPrice: "100" }],
  [{ price: 100, discount: "" }, 2, { price: "200", originPrice: null }],
  [{ price: null }, 2, { price: "", originPrice: null }],
  [{ price: "ask us", discount: "10%" }, 2, { price: "", originPrice: "" }],
])("the price of %j in the quantity %d", (product, quantity, prices) => {
  expect(getProductPrices({ code: 1, name: "", ...product }, quantity)).toEqual(prices);
});

// The first line costs 100 × 0.9 × 2 = 180 and the second 50, which makes 230 against 250 without
// the discount. The cast lets the string quantity past the type check.
test("an order with a discount shows both totals, even if quantities are strings", () => {
  const lines = [
    { code: 1, name: "", price: 100, discount: "10%", quantity: "2" },
    { code: 2, name: "", price: 50, quantity: 1 },
  ] as unknown as OrderLine[];
  expect(getOrderPrices(lines)).toEqual({ price: "230", originPrice: "250" });
  expect([
    getDiscount({ code: 1, name: "", discount: "5000" }),
    getDiscount({ code: 1, name: "", discount: "10%" }),
  ]).toEqual(["5,000", "10%"]);
});

describe("the alert after a result was stored", () => {
  // The balances are strings on purpose: adding them without conversion would join the digits
  // instead of giving 1,250,000.
  const info = { balance: "1000000", balance2: "250000", exp: 35 } as unknown as CallResultsReply["info"];

  test("shows the earnings, even if the amounts are strings", () => {
    expect(submittedAlert({ info }, true, texts, text)).toEqual({
      title: "Information",
      message:
        "Update call successfully, now your balance is 1,250,000 (available balance is 1,000,000), and exp is 35.",
      closeTitle: "OK",
    });
  });

  // The earnings are switched off here, so although `info` is present, only the plain success
  // sentence follows the list of errors and a blank line.
  test("starts with the errors that the server found", () => {
    const found_errors = [
      { code: "E1", description: "too short" },
      { code: "E2", description: "no name" },
    ];
    expect(submittedAlert({ info, found_errors }, false, texts, text)).toEqual({
      title: "Found errors warning",
      message: "- Error code: E1 - too short.\n- Error code: E2 - no name.\n\nUpdate call successfully.",
      closeTitle: "Edit call results",
    });
  });
});
