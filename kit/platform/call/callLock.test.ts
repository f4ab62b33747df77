import { CallLock } from "./callLock";

test("one call holds the lock at a time, and releases only its own", () => {
  const phone = new CallLock();
  const changes: boolean[] = [];
  phone.subscribe(() => changes.push(phone.isTaken));

  const release = phone.take("line");
  expect(phone.take("chat")).toBeNull();
  release?.();
  const releaseSecond = phone.take("chat");
  expect(releaseSecond).not.toBeNull();
  release?.();
  expect(phone.isTaken).toBe(true);
  releaseSecond?.();
  expect(changes).toEqual([true, false, true, false]);
});
