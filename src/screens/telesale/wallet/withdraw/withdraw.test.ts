/*
 * Checks the withdrawal form's validation, its amount conversions and the parsing of notes with
 * tables of input and expected output. Nothing is rendered: amounts go through parseAmount and
 * then formatAmount, as in the amount input.
 */
import { EnglishTextTable } from "../../../../languages/EnglishTextTable";
import { noteLines } from "./noteLines";
import { formatAmount, parseAmount, toRequest, validateWithdrawal } from "./withdrawForm";

const filled = {
  bankName: "Lúa Vàng",
  bankBranch: "Bến Nước",
  accountName: "LINH",
  accountNumber: "0129",
  amount: "600000",
};

// Each case overrides fields of a valid form, with a balance of 1,000,000. Validation stops at the
// first fault, so an empty bank name hides the empty amount.
test.each([
  [{}, null],
  [{ bankName: "", amount: "" }, "Bank name can't be left blank"],
  [{ bankBranch: "" }, "Bank branch can't be left blank"],
  [{ accountName: "" }, "Account name can't be left blank"],
  [{ accountNumber: "" }, "Account number can't be left blank"],
  [{ amount: "" }, "Amount can't be left blank"],
  [{ amount: "500000" }, null],
  [{ amount: "0" }, "Amount must be larger than 500,000"],
  [{ amount: "499999" }, "Amount must be larger than 500,000"],
  [{ amount: "525000" }, "Amount must be multiple of 50,000"],
  [{ amount: "abc" }, "Amount must be multiple of 50,000"],
  [{ amount: "1000000" }, null],
  [{ amount: "1050000" }, "You only have 1,000,000"],
])("a form with %j: %s", (changes, fault) => {
  expect(validateWithdrawal({ ...filled, ...changes }, 1000000, EnglishTextTable)).toBe(fault);
});

test("a pasted amount is sent in plain digits, as it is shown", () => {
  expect(formatAmount("1e6")).toBe("1,000,000");
  expect(toRequest({ ...filled, amount: "1e6" }).amount).toBe("1000000");
});

// For "1,|50,000" the cursor is at 8 - 6 = 2, so "1" and "50000" are joined and shown as 150,000.
test.each([
  ["1,234", "", "1,234"],
  ["1,", "50,000", "150,000"],
  ["12,", "", "12"],
  ["12.", "", "12"],
  ["abc", "", ""],
  ["0,500", "", "500"],
  ["0", "", "0"],
  // The agent has deleted the first digit and may type another one.
  ["", ",050,000", "050,000"],
  ["2", "050,000", "2,050,000"],
])("the amount %s|%s is shown as %s", (beforeCursor, afterCursor, shown) => {
  expect(formatAmount(parseAmount(beforeCursor + afterCursor, afterCursor.length))).toBe(shown);
});

// JavaScript lists integer keys in ascending order, so key "1" precedes key "2" whatever their
// order in the note.
test.each([
  ['{"a":"x","b":"","c":"y"}', ["x", "y"]],
  ['{"2":"second","1":"first"}', ["first", "second"]],
  ['["x",null,7]', ["x", "7"]],
  ['{"a":{"by":"bank"}}', ['{"by":"bank"}']],
  ["{}", []],
  ['"x"', []],
  ["not JSON", []],
  [null, []],
])("the note %s has the lines %j", (note, lines) => {
  expect(noteLines(note)).toEqual(lines);
});
