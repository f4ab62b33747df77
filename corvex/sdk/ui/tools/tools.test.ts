/*
 * Pins the text helpers by example: removing diacritics, word search on the resulting keys,
 * relative times, and short texts for sizes and durations. Many expected values sit at an edge,
 * where rounding or a letter that does not decompose decides the result.
 */
import { CorvexLanguage } from "../languages/CorvexLanguage";
import { Diacritic } from "./Diacritic";
import { FileConverter } from "./FileConverter";
import { fromNow } from "./fromNow";

// "Đ" and "ǅ" come from the table of special letters, "ễ" from NFD and "Ⓐ" from NFKD. "日本 Ж" lies
// outside all of these and stays as it is.
test.each([
  ["Tiếng Việt, Đường Nguyễn Ưng", "Tieng Viet, Duong Nguyen Ung"],
  ["Æǅßſ", "AEDzss"],
  ["Ⓐｂ", "Ab"],
  ["Cơm 25.000đ — ăn ngay!", "Com 25.000d — an ngay!"],
  ["日本 Ж", "日本 Ж"],
])("%s without diacritics is %s", (text, folded) => {
  expect(new Diacritic().clear(text)).toBe(folded);
});

test("a search matches a name that contains one of the words or a part of it", () => {
  const diacritic = new Diacritic();
  const key = diacritic.searchKey("Cá Vàng", "Đội Sài Gòn");
  // "goi vàn" matches through "van" alone. "" and "vang " contain an empty word, which every key
  // includes.
  const found = ["vang xyz", "SÀI", "goi vàn", "", "vang "].map((text) => diacritic.matches(key, text));
  expect(found).toEqual([true, true, true, true, true]);
  expect(diacritic.matches(key, "ha noi")).toBe(false);
});

const [MINUTE, HOUR, DAY] = [60, 3600, 86_400];

// The unit is chosen before the count is rounded: 3599 seconds are below an hour, and 3599 / 60
// rounds to 60 minutes. A year counts as 360 days, so 400 days give 1. Negative values lie in the
// future.
test.each([
  [0, "0 second ago"],
  [45, "45 seconds ago"],
  [90, "2 minutes ago"],
  [HOUR - 1, "60 minutes ago"],
  [DAY - 1, "24 hours ago"],
  [400 * DAY, "1 year ago"],
  [-10 * DAY, "in 10 days"],
  [-MINUTE, "in 1 minute"],
])("%d seconds ago is shown as %s", (seconds, text) => {
  const now = Date.UTC(2026, 4, 17);
  expect(fromNow(now - seconds * 1000, now, new CorvexLanguage())).toBe(text);
});

test("file sizes and durations become short texts, and large pictures are scaled down", () => {
  const { sizeAsString, timeAsString, ajustImageSizes } = new FileConverter();
  // 999,600 bytes become 999.6 kB, which is still at least 999.5, so the value moves on to 0.9996
  // MB and is rounded to 1.
  expect([0, 999, 999_600, 1_234_567, 20_000_000].map(sizeAsString)).toEqual([
    "0 B",
    "999 B",
    "1 MB",
    "1.2 MB",
    "20 MB",
  ]);
  // Minutes do not roll over into hours: 3725 seconds are 62 minutes and 5 seconds.
  expect([0, 65.9, 3725, Number.NaN].map(timeAsString)).toEqual(["00:00", "01:05", "62:05", "00:00"]);
  expect(ajustImageSizes({ width: 1000, height: 500 }, { width: 250, height: 250 })).toEqual({
    width: 250,
    height: 125,
  });
});
