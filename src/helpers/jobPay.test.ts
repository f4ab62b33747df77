import { convertedBonus, payPerCall } from "./jobPay";

test.each([
  [{ price: 2000, commission: 0.2, promotion: 1.5 }, "2,400"],
  [{ price: 15000, commission: 0.2, promotion: 0 }, "12,000"],
  [{ price: 15000, commission: 0.2, promotion: null }, "12,000"],
  [{ price: 900, commission: 1 }, "0"],
  [{ price: null, commission: 0.2 }, ""],
  [{ price: 900, commission: null }, ""],
])("%j pays %p for a call", (job, pay) => {
  expect(payPerCall(job)).toBe(pay);
});

test.each([
  ["2500", 2500],
  ["12.9", 12],
  ["0", 0],
  ["", 0],
  ["abc", 0],
  [null, 0],
])("the bonus of the setting %p is %p", (setting, bonus) => {
  expect(convertedBonus({ settings: { converted_bonus: setting } })).toBe(bonus);
});

test("a job without settings has its own bonus, or none", () => {
  expect(convertedBonus({ settings: null, converted_bonus: 3000 })).toBe(3000);
  expect(convertedBonus({ settings: null })).toBe(0);
});
