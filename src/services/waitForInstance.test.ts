/*
 * Checks waiting for a late instance with three waiters: one aborted, one pending when the
 * instance arrives, and one that comes afterwards.
 */
import { createCoreInstances } from "../createCoreInstances";
import { SipCore } from "../libs/sip/SipCore";
import { createAppStore } from "../store/createAppStore";
import { provideInstance, waitForInstance } from "./waitForInstance";

test("waitForInstance resolves as soon as the instance is provided, and rejects if aborted", async () => {
  const { instances, getCoreInstances } = createCoreInstances(createAppStore());
  const abortController = new AbortController();
  const outcomes: unknown[] = [];
  const waitFor = (signal: AbortSignal) =>
    waitForInstance(getCoreInstances, "SipCore", signal).then(
      (instance) => outcomes.push(instance),
      () => outcomes.push("gave up"),
    );
  const promises = [waitFor(abortController.signal), waitFor(new AbortController().signal)];
  // Aborted before the instance is provided, so the first waiter must reject although the instance
  // arrives right after.
  abortController.abort();
  const sipCore = new SipCore({ webSocketUrl: "ws://localhost/sip" });
  provideInstance(instances, "SipCore", sipCore);
  promises.push(waitFor(new AbortController().signal));
  await Promise.all(promises);
  // Outcomes are listed in the order in which the promises settled.
  expect(outcomes).toEqual(["gave up", sipCore, sipCore]);
});
