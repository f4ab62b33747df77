import { CorvexValidator } from "./CorvexValidator";

const { isUrl, isPhoneNumber } = new CorvexValidator("http://localhost:4800");

test.each([
  "https://example.com/a/b.png?width=3#top",
  "//example.com",
  "ftp://user:secret@files.example.com:2121/a",
  "http://8.8.8.8:80/a",
  "https://bücher.example",
  "http://localhost:4800/files/a.png",
])("accepts %s as a URL", (text) => expect(isUrl(text)).toBe(true));

test.each([
  "example.com",
  "javascript://example.com/%0aalert(1)",
  "https://example.com/a b",
  "https://example",
  "http://10.0.0.1/a",
  "http://127.0.0.1/a",
  "http://172.20.1.1/a",
  "http://192.168.1.1/a",
  "http://localhost:48001/a",
  "http://localhost:4800/a\nb",
  "",
  5,
])("rejects %j as a URL", (text) => expect(isUrl(text)).toBe(false));

test("long texts are checked quickly", () => {
  const startTime = performance.now();
  for (const part of ["a", "a.", "a@", "a-", "//a"]) isUrl(`https://${part.repeat(20_000)}!`);
  expect(performance.now() - startTime).toBeLessThan(1000);
});

test("phone numbers consist of digits with an optional leading plus", () => {
  const texts = ["+84901234567", "0901234567", "+", "", "0901 234 567", "090-1234567", "+84+1", 901234567];
  expect(texts.filter(isPhoneNumber)).toEqual(["+84901234567", "0901234567"]);
});
