/*
 * Checks the pure functions that prepare data for the lists: building the query, grouping by
 * level, merging answers and splitting the codes to show. It also checks that the table of call
 * statuses has no duplicates. No screen is rendered and no request is sent.
 */
import type { Contact } from "../../../api/records/contact";
import type { Job } from "../../../api/records/job";
import { TextTables } from "../../../languages/TextTables";
import { callStatuses, callStatusTexts } from "./callStatuses";
import { dataGridOf, followingQuery, toLevelPages, withCallResults } from "./followingData";

/**
 * Has no levels, so its pages are limited to 20; the second case below adds levels and expects
 * 500. The enquiry 7 starts the search text.
 */
const job: Job = { id: 1, title: "", company_id: 1, type: 2, target_enquiry: 7 };
const levels = [
  { id: 1, title: "Cold" },
  { id: 2, title: "Hot" },
];

// "7=Yes" in Base64 is "Nz1ZZXM=". The case with "Có" proves that the text is encoded as UTF-8,
// where "ó" takes two bytes.
test.each([
  [job, {}, { page: 3, limit: 20, uid: 5 }],
  [{ ...job, levels }, {}, { page: 3, limit: 500, uid: 5 }],
  [
    job,
    { enquiryValue: "Yes", callStatus: "new" },
    { page: 3, limit: 20, uid: 5, search: "Nz1ZZXM=", status: "new" },
  ],
  [
    job,
    { enquiryValue: "Có", keyword: "tea" },
    { page: 3, limit: 20, uid: 5, search: "Nz1Dw7M=", keyword: "tea" },
  ],
])("the query for followed contacts contains the chosen filters (%#)", (queriedJob, filter, query) => {
  // `toEqual` ignores properties that are `undefined`, so the expected queries can omit filters
  // that are not set.
  expect(
    followingQuery(queriedJob, 5, 3, { enquiryValue: "", callStatus: "", keyword: "", ...filter }),
  ).toEqual(query);
});

test("each status of a contact has its own value and text", () => {
  const names = callStatusTexts(TextTables.en);
  // A set drops duplicates, so its size equals the length only if all values differ.
  expect(new Set(callStatuses.map(({ value }) => value)).size).toBe(callStatuses.length);
  expect(new Set(callStatuses.map(({ name }) => names[name])).size).toBe(callStatuses.length);
});

test("contacts without a level of the job are on the last page", () => {
  const contacts: Contact[] = [
    { id: 1, level_id: 2 },
    { id: 2 },
    { id: 3, level_id: 9 },
    { id: 4, level_id: 2 },
  ];
  // Contact 2 has no level and contact 3 has level 9, which the job lacks. "Cold" keeps its page
  // although it is empty.
  const pages = toLevelPages(levels, contacts, "Unknown");
  expect(pages.map((page) => [page.title, page.contacts.map(({ id }) => id)])).toEqual([
    ["Cold", []],
    ["Hot", [1, 4]],
    ["Unknown", [2, 3]],
  ]);
});

test("earlier answers replace imported data, without changing the original contact", () => {
  const contact: Contact = { id: 1, data: { email: "old", city: "Huế" }, call_results: { email: "new" } };
  expect(withCallResults(contact).data).toEqual({ email: "new", city: "Huế" });
  expect(contact.data?.email).toBe("old");
});

test.each([
  ["class, school ,", ["class", "school", ""]],
  ["", []],
  [null, []],
])("the codes of the data to show in %j", (datagrid, codes) => {
  // The trailing comma gives an empty third code, while an empty string gives no codes at all.
  expect(dataGridOf({ ...job, settings: { datagrid } })).toEqual(codes);
  expect(dataGridOf({ ...job, settings: null })).toEqual([]);
});
