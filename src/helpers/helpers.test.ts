import { TextTables } from "../languages/TextTables";
import { DateTimeHelper } from "./DateTimeHelper";
import { LocaleHelper } from "./LocaleHelper";
import { MoneyHelper } from "./MoneyHelper";
import { PhoneNumberHelper } from "./PhoneNumberHelper";
import { ValidationHelper } from "./ValidationHelper";

const { checkEmail, checkNumber, checkPhoneNumber, checkUrl } = ValidationHelper;

const checks: [name: string, check: (value: unknown) => boolean, good: string[], bad: string[]][] = [
  [
    "checkEmail",
    checkEmail,
    ["an.nguyen+kyc@mail.example.vn", "a@b", "O'Neil`{|}~@ex-ample.com", `a@${"b".repeat(63)}.vn`],
    [
      "a@-b.vn",
      "a@b-.vn",
      "a@b_c.vn",
      "a b@c.vn",
      "a@b.vn ",
      "a@b.vn\n",
      "a@b..vn",
      "@b.vn",
      "a@",
      "a@b@c",
      "ă@b.vn",
      `a@${"b".repeat(64)}.vn`,
    ],
  ],
  [
    "checkNumber",
    checkNumber,
    ["42", " 42 ", "-3.5", "+.5", "5.", "1e3", "1E-3", "0x1F", "0b101", "-Infinity", "   "],
    ["1,000", "12a", "--1", "-0x1F", "1e", ".", "infinity"],
  ],
  [
    "checkPhoneNumber",
    checkPhoneNumber,
    ["+12345678", "0123456789", "1"],
    ["+", "012 345 6789", "12-34", "++84", "84+", "0123\n", "٠١٢٣"],
  ],
  [
    "checkUrl",
    checkUrl,
    [
      "https://social.example.com/an.nguyen?tab=about&x=1#top",
      "HTTP://EXAMPLE.COM",
      "//example.com",
      "ftp://an:secret@files.example.vn:2121/a",
      "https://việt-nam.example/đường",
      "http://8.8.8.8:80",
      "http://172.15.0.1",
    ],
    [
      "example.com",
      "http://localhost",
      "http://192.168.1.10",
      "http://10.1.2.3/a",
      "http://127.0.0.1",
      "http://172.16.0.1",
      "http://169.254.1.1",
      "http://224.1.1.1",
      "http://8.8.8.255",
      "http://8.8.8.0",
      "http://-a.com",
      "http://a-.com",
      "http://example.com/a b",
      "http://example.com:1",
      "javascript://example.com",
      "http://example.c0",
    ],
  ],
];

test.each(checks)("%s", (_name, check, validValues, invalidValues) => {
  expect(validValues.filter((value) => !check(value))).toEqual([]);
  expect(invalidValues.filter(check)).toEqual([]);
  expect([undefined, null, "", 42, true, ["42"], {}].filter(check)).toEqual([]);
});

test("checkUrl rejects long invalid URLs quickly", () => {
  const started = Date.now();
  expect(checkUrl(`http://${"a-".repeat(2000)}`)).toBe(false);
  expect(checkUrl(`http://${"a:".repeat(2000)}`)).toBe(false);
  expect(checkUrl(`http://${"a.".repeat(2000)}!`)).toBe(false);
  expect(Date.now() - started).toBeLessThan(500);
});

test.each([
  [1234567, "1,234,567"],
  [100000, "100,000"],
  [-1500, "-1,500"],
  [1234.5, "1,235"],
  [999.4, "999"],
  [999.5, "1,000"],
  [0, "0"],
  [-0.4, "0"],
  [-0.5, "-1"],
  ["2500", "2,500"],
  [1e21, "1,000,000,000,000,000,000,000"],
  [null, ""],
  [undefined, ""],
  [false, ""],
  ["", ""],
  [Number.NaN, ""],
  ["abc", ""],
])("an amount of %p is shown as %p", (amount, text) => {
  expect(MoneyHelper.toString(amount)).toBe(text);
});

test("formatMoney takes decimals and separators", () => {
  expect(MoneyHelper.formatMoney(1234.567)).toBe("1,234.57");
  expect(MoneyHelper.formatMoney(1234.567, 1, ",", ".")).toBe("1.234,6");
  expect(MoneyHelper.formatMoney(1234567, 0, ",", "$&")).toBe("1$&234$&567");
  // As a floating-point number, 1.005 is slightly smaller, so it is rounded down.
  expect(MoneyHelper.formatMoney(1.005)).toBe("1.00");
  expect(MoneyHelper.formatMoney("abc", Number.NaN, null, null)).toBe("0.00");
  expect(MoneyHelper.formatMoney(-0.001)).toBe("0.00");
});

test.each([
  ["0123456789", "012XXX6789"],
  ["+84123456789", "+84XXXXX6789"],
  ["1234567", "1234567"],
  ["123456", "XXXXXX"],
  ["1", "X"],
  ["", "XXXXXXXXXX"],
  [null, "XXXXXXXXXX"],
])("phone %p is masked as %p", (phone, masked) => {
  expect(PhoneNumberHelper.mask(phone)).toBe(masked);
});

test.each([
  ["  Đà Nẵng ", "da nang"],
  ["THỦ ĐỨC", "thu duc"],
  ["Quỳnh", "quỳnh"],
  ["Señor Façade", "senor facade"],
])("cleanAccentCharacters(%p) is %p", (text, normalized) => {
  expect(LocaleHelper.cleanAccentCharacters(text)).toBe(normalized);
});

test("both languages use the country code and phone prefix of Vietnam", () => {
  expect(["en", "vn", "fr"].map(LocaleHelper.getCountryCode)).toEqual(["VN", "VN", ""]);
  expect(["en", "vn", "fr"].map(LocaleHelper.getPhoneCountryPrefix)).toEqual(["+84", "+84", ""]);
});

test("dates and times are padded, months count from 1", () => {
  const date = new Date(2021, 2, 5, 9, 7, 3);
  expect(DateTimeHelper.toDateString(date)).toBe("2021-03-05");
  expect(DateTimeHelper.toTimeString(date)).toBe("09:07");
  expect(DateTimeHelper.toDateTimeString(date)).toBe("2021/03/05 09:07:03");
  const listTexts = [TextTables.en, TextTables.vn].map((texts) =>
    DateTimeHelper.toListText(date.getTime() / 1000, texts),
  );
  expect(listTexts).toEqual(["2021/03/05\u00A009:07", "05/03/2021\u00A009:07"]);
  expect([0, 59.9, 60, 3725].map(DateTimeHelper.toClockString)).toEqual(["00:00", "00:59", "01:00", "62:05"]);
});

const day = 24 * 3600;
test.each([
  [0, "0 second ago", "0 giây trước"],
  [-1, "1 second ago", "1 giây trước"],
  [-90, "2 minutes ago", "2 phút trước"],
  [-3599, "60 minutes ago", "60 phút trước"],
  [-3600, "1 hour ago", "1 giờ trước"],
  [-29 * day, "29 days ago", "29 ngày trước"],
  [-359 * day, "12 months ago", "12 tháng trước"],
  [-540 * day, "2 years ago", "2 năm trước"],
  [600, "in 10 minutes", "trong vòng 10 phút"],
])("a time %d seconds from now is shown as %p and %p", (seconds, english, vietnamese) => {
  const now = 1_700_000_000_000;
  const time = now + seconds * 1000;
  expect(DateTimeHelper.toFromNowText(time, now, TextTables.en)).toBe(english);
  expect(DateTimeHelper.toFromNowText(time, now, TextTables.vn)).toBe(vietnamese);
});
