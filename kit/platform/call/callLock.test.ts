/*
 * Checks that `CallLock` has one holder at a time and notifies subscribers only when that changes.
 */
import { CallLock } from "./callLock";

test("one call holds the lock at a time, and releases only its own", () => {
  const lock = new CallLock();
  const changes: boolean[] = [];
  lock.subscribe(() => changes.push(lock.isTaken));

  const release = lock.take("line");
  expect(lock.take("chat")).toBeNull();
  release?.();
  const releaseSecond = lock.take("chat");
  expect(releaseSecond).not.toBeNull();
  // A used release does nothing; otherwise it would free the lock of "chat".
  release?.();
  expect(lock.isTaken).toBe(true);
  releaseSecond?.();
  expect(changes).toEqual([true, false, true, false]);
});
