import { createCoreInstances } from "../createCoreInstances";
import { SipCore } from "../libs/sip/SipCore";
import { createAppStore } from "../store/createAppStore";
import { handOver, waitForInstance } from "./waitForInstance";

test("waitForInstance resolves as soon as the instance is provided, and rejects if aborted", async () => {
  const { instances, getCoreInstances } = createCoreInstances(createAppStore());
  const impatient = new AbortController();
  const outcomes: unknown[] = [];
  const waitFor = (signal: AbortSignal) =>
    waitForInstance(getCoreInstances, "SipCore", signal).then(
      (instance) => outcomes.push(instance),
      () => outcomes.push("gave up"),
    );
  const waits = [waitFor(impatient.signal), waitFor(new AbortController().signal)];
  impatient.abort();
  const sipCore = new SipCore({ webSocketUrl: "ws://localhost/sip" });
  handOver(instances, "SipCore", sipCore);
  waits.push(waitFor(new AbortController().signal));
  await Promise.all(waits);
  expect(outcomes).toEqual(["gave up", sipCore, sipCore]);
});
