/*
 * Checks the texts of single transactions in English, the translation of server descriptions, and
 * the order and wording of the filter options.
 */
import type { Transaction } from "../../../../api/records/wallet";
import { TextTables } from "../../../../languages/TextTables";
import { periods } from "./periods";
import { amountText, descriptionText, expText, sourceText, typeText } from "./transactionTexts";

const { en, vn } = TextTables;
const getTexts = (transaction: Partial<Transaction>) => {
  // The defaults come first so that the fields of a case replace them. `id` and `at` only complete
  // the type, as none of the four texts uses them.
  const fullTransaction = { id: 1, at: 0, type: 0, ...transaction };
  return [
    typeText(fullTransaction, en),
    amountText(fullTransaction),
    expText(fullTransaction),
    sourceText(fullTransaction, en),
  ];
};

// An amount of 0 gives "+0", but a missing one only the sign. A lone job or call appears without a
// comma. The withdrawal has a job but no source text, because only income from calls shows one.
// Type 3 has no name and gets a minus, like any type not listed as positive.
test.each<[Partial<Transaction>, string[]]>([
  [
    { type: 1, amount: 12000, job: { id: 101 }, call: { id: 7, exp: 5 } },
    ["Income from calling", "+12,000", "+5", "From job #101, call #7"],
  ],
  [{ type: 1, amount: 0, job: { id: 101 } }, ["Income from calling", "+0", "", "From job #101"]],
  [{ type: 1, call: { id: 7 } }, ["Income from calling", "+", "", "call #7"]],
  [{ type: 5, amount: 2000000, job: { id: 1 } }, ["Withdraw", "-2,000,000", "", ""]],
  [{ type: 6, amount: 1 }, ["Cancel withdraw", "+1", "", ""]],
  [{ type: 7, amount: 1 }, ["Commission", "+1", "", ""]],
  [{ type: 9, amount: 1 }, ["Punishment", "-1", "", ""]],
  [{ type: 3, amount: 1 }, ["", "-1", "", ""]],
])("the texts of a transaction: %j", (transaction, texts) => {
  expect(getTexts(transaction)).toEqual(texts);
});

test("the English phrases in the server's descriptions are translated into the agent's language", () => {
  // Contains both phrases, so one description tests both replacements. The comma and the number
  // must survive, and the English table must leave the text unchanged.
  const desc = "Bonus for call, Enquiry ID 10103";
  const transaction = { id: 1, at: 0, type: 1, desc };
  expect(descriptionText(transaction, en)).toBe(desc);
  expect(descriptionText(transaction, vn)).toBe("Hoa hồng cuộc gọi, Mã câu hỏi 10103");
});

test("each option of the filter has its own period and title", () => {
  // `title &&` keeps a missing title as undefined, which is expected only for "All".
  const options = periods.map(({ type, menuText, title }) => [type, en[menuText], title && en[title]]);
  expect(options).toEqual([
    [1, "Today", "Filtered transactions of today"],
    [2, "Yesterday", "Filtered transactions of yesterday"],
    [3, "This week", "Filtered transactions of this week"],
    [4, "Last week", "Filtered transactions of last week"],
    [5, "This month", "Filtered transactions of this month"],
    [6, "Last month", "Filtered transactions of last month"],
    [0, "All", undefined],
  ]);
});
