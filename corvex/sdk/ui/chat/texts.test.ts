/*
 * Checks how a text is split into plain parts and links, and above which messages of a list the
 * time and the author appear. Both tests are tables that hold the input next to the expected
 * result.
 */
import type { ChatMessage } from "../../core/records/chat";
import { shouldRenderSender, shouldRenderTimeMark } from "./rows";
import { extractText } from "./textParts";

test.each([
  ["hai  chữ", ["hai chữ"]],
  [" cuối ", ["cuối "]],
  ["   ", []],
  ["xem https://a.vn/x nhé", ["xem ", "<https://a.vn/x>", "nhé"]],
  ["HTTPS://A.VN, www.a.vn //a.vn", ["<HTTPS://A.VN,>", "www.a.vn ", "<//a.vn>"]],
  ["http://192.168.1.2/x http://8.8.8.8:8080/x", ["http://192.168.1.2/x ", "<http://8.8.8.8:8080/x>"]],
  ["javascript://a.vn", ["javascript://a.vn"]],
  ["xem:\nhttps://a.vn/x\nnhé", ["xem:\n", "<https://a.vn/x>", "\nnhé"]],
  ["//a.vn\r\n\n //b.vn", ["<//a.vn>", "\n\n ", "<//b.vn>"]],
])("%j is split into text and links", (text, parts) => {
  // Links are put in angle brackets, so one list of strings checks both the content and the kind
  // of the parts.
  expect(extractText(text).map(({ isUrl, content }) => (isUrl ? `<${content}>` : content))).toEqual(parts);
});

test("the time is shown above the first message of a day, the author above the first of consecutive messages by the same author", () => {
  const me = 1;
  // Months count from 0, so 4 is May. The time is local, as are the day boundaries in the tested
  // function.
  const at = (day: number, hour: number) => new Date(2026, 4, day, hour).getTime();
  // Message types. The renaming of a group counts as a group event: it has no author line, and the
  // message after it shows its author even if the sender is the same.
  const [text, renamed] = [1, 8];
  // The messages, the newest first, each with whether its time and its author are shown.
  const rows: [senderId: number, created: number, type: number, time: boolean, name: boolean][] = [
    [2, at(17, 9), text, false, true],
    [me, at(17, 6), text, false, false],
    [3, 0, text, false, true],
    [2, at(16, 23), text, false, true],
    [2, at(16, 22), renamed, false, false],
    [2, at(16, 21), text, false, false],
    [2, at(16, 20), text, true, true],
  ];
  // The order matters, because the tested functions take the next index as the older message. The
  // row with the time 0 has no valid day, so neither it nor the message after it shows a time.
  const messages = rows.map(([senderId, created, type]) => ({ senderId, created, type }) as ChatMessage);
  expect(
    messages.map((_, index) => [
      shouldRenderTimeMark(messages, index),
      shouldRenderSender(messages, index, me),
    ]),
  ).toEqual(rows.map(([, , , time, name]) => [time, name]));
});
