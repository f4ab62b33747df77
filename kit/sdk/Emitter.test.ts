/*
 * Checks in one scenario how Emitter handles removal during an emit, a function added twice and a
 * listener that throws.
 */
import { Emitter } from "./Emitter";

test("listeners receive events until they are removed, and an error in one does not affect the others", () => {
  jest.useFakeTimers();
  const emitter = new Emitter<{ news: number }>();
  const received: string[] = [];
  const listen = (name: string) => emitter.addListener("news", (news) => received.push(`${name}${news}`));
  const first = emitter.addListener("news", () => {
    first.remove();
    second.remove();
    throw new Error("fault");
  });
  // Still in the copy that emit loops over when the first listener removes it, but skipped, so
  // neither "b1" nor "b2" is received.
  const second = listen("b");
  const both = (news: number) => received.push(`c${news}`);
  emitter.addListener("news", both).remove();
  emitter.addListener("news", both);
  emitter.emit("news", 1);
  emitter.emit("news", 2);
  expect(received).toEqual(["c1", "c2"]);
  // The error is rethrown later, so that it reaches the global error handler.
  expect(() => jest.runAllTimers()).toThrow("fault");
  jest.useRealTimers();
});
