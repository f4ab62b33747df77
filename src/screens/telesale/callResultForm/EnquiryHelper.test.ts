/*
 * Checks how contact data becomes script text and first answers. The rows of both tables favour
 * the edges, such as empty, malformed or inherited names and values, where a placeholder turns
 * into "..." and an answer is left out or reduced to its valid parts.
 */
import type { JobScript } from "../../../api/records/job";
import { EnquiryHelper } from "./EnquiryHelper";

// Codes have to match exactly, so `{Fullname}` and `{fullname }` find nothing, while `{}` holds no
// code and stays. Values go in once: braces or `$&` inside them are not expanded again.
test.each([
  ["Hello {fullname}", { fullname: "Thảo" }, "Hello Thảo"],
  ["Hello {fullname}", { fullname: "" }, "Hello ..."],
  ["Hello {fullname}", null, "Hello ..."],
  ["{constructor}", {}, "..."],
  ["{age} years", { age: 0 }, "0 years"],
  ["{} { {Fullname} {fullname }", { fullname: "Thảo" }, "{} ... ..."],
  ["{fullname}!", { fullname: "{fullname}" }, "{fullname}!"],
  [
    "<b>{fullname}</b>",
    { fullname: `<img src="x"> & 'Co'` },
    "<b>&lt;img src=&quot;x&quot;&gt; &amp; &#39;Co&#39;</b>",
  ],
  ["{price}", { price: "$& $1" }, "$&amp; $1"],
  [null, { fullname: "Thảo" }, ""],
])("the template %j with the data %j", (template, data, text) => {
  expect(EnquiryHelper.parse(template, data)).toBe(text);
});

/**
 * The value is found by the code "c", but the answer is stored under the id 7.
 */
const scriptOf = (type: string) =>
  [{ id: 1, steps: [{ title: "", enquiries: [{ id: 7, code: "c", title: "", type }] }] }] as JobScript[];

// Zero counts as an answer, an empty text does not. "17" is valid JSON but no list, so a checkbox
// gets [].
test.each([
  ["text", "a", "a"],
  ["text", "", undefined],
  ["combobox", 0, 0],
  ["checkbox", '["a",2]', ["a", 2]],
  ["checkbox", '["a",null,{}]', ["a"]],
  ["checkbox", "17", []],
  ["checkbox", "a, b", []],
  ["addressbox", '{"province":"Huế","ward":null,"zip":"5"}', { province: "Huế" }],
  ["addressbox", "Huế", {}],
  ["appointment", '{"date":"2027-01-30","time":"09:00"}', { date: "2027-01-30", time: "09:00" }],
  ["order", '[{"code":"A","quantity":2,"unit":"kg"}]', [{ code: "A", quantity: 2, unit: "kg" }]],
  ["order", "[null]", []],
  ["toString", "a", undefined],
])("the initial answer of a %s enquiry for the value %j", (type, value, answer) => {
  // Without an answer the key 7 is not set, which reads as undefined here.
  expect(EnquiryHelper.mapEnquiries(scriptOf(type), { c: value })[7]).toEqual(answer);
});

test("a job without scripts has no answers", () => {
  expect(EnquiryHelper.mapEnquiries(null, { c: "a" })).toEqual({});
  expect(EnquiryHelper.mapEnquiries([{ id: 1, steps: [{ title: "" }] }], null)).toEqual({});
});
