import { Emitter } from "./Emitter";

test("listeners hear until they are removed, and a fault of one keeps nothing from the others", () => {
  jest.useFakeTimers();
  const emitter = new Emitter<{ news: number }>();
  const heard: string[] = [];
  const listen = (name: string) => emitter.addListener("news", (news) => heard.push(`${name}${news}`));
  const first = emitter.addListener("news", () => {
    first.remove();
    second.remove();
    throw new Error("fault");
  });
  const second = listen("b");
  const both = (news: number) => heard.push(`c${news}`);
  emitter.addListener("news", both).remove();
  emitter.addListener("news", both);
  emitter.emit("news", 1);
  emitter.emit("news", 2);
  expect(heard).toEqual(["c1", "c2"]);
  // It shows where faults are collected.
  expect(() => jest.runAllTimers()).toThrow("fault");
  jest.useRealTimers();
});
