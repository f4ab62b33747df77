/*
 * Drives `restartIce` with a fake session whose server responses the tests choose. `startRestart`
 * sends the first offer, `respond` settles the latest one, and the recorded offers and
 * descriptions show whether the restart retried, succeeded or rolled back.
 */
import type { RTCSession } from "jssip/lib/RTCSession";
import type { RequestOptions } from "./jsSipInternals";
import { restartIce } from "./restartIce";

// The delay before a retry is random, up to a second. Fake timers let it pass at once.
beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

/** Starts an ICE restart on a fake session. */
async function startRestart() {
  const listeners = new Map<string, (event: object) => void>();
  const offers: RequestOptions[] = [];
  const descriptions: string[] = [];
  const terminate = jest.fn();
  const setDescription = async ({ type }: { type: string }) => void descriptions.push(type);
  const connection = {
    localDescription: { sdp: "" },
    createOffer: async () => ({ type: "offer" }),
    setLocalDescription: setDescription,
    setRemoteDescription: setDescription,
    // Reports the end of the candidates as soon as someone listens, so the gathering never holds
    // up an offer.
    addEventListener: (_: string, listener: (event: object) => void) => listener({ candidate: null }),
    removeEventListener: () => {},
  };
  const session = {
    connection,
    terminate,
    isEstablished: () => true,
    isReadyToReOffer: () => true,
    isEnded: () => false,
    on: (name: string, listener: (event: object) => void) => listeners.set(name, listener),
    removeListener: () => {},
    sendRequest: (method: string, options: RequestOptions) => {
      if (method === "INVITE") offers.push(options);
      // The number never changes, so a 500 counts as a real server error and not as the result of
      // a request that JsSIP has resent.
      return { cseq: 1 };
    },
  };
  const restart = () => {
    restartIce(session as unknown as RTCSession, () => {}).catch(() => {});
    // Advancing by zero still lets pending promises run, which brings the restart to its INVITE.
    return jest.advanceTimersByTimeAsync(0);
  };
  /** Responds to the latest offer, and waits longer than the delay before a retry. */
  const respond = async (status: number) => {
    const { onSuccessResponse, onErrorResponse, onDialogError } = offers.at(-1)?.eventHandlers ?? {};
    if (status === 200) onSuccessResponse?.({ body: "answer" });
    else if (status === 481) onDialogError?.({ status_code: status });
    else onErrorResponse?.({ status_code: status });
    await jest.advanceTimersByTimeAsync(1000);
  };
  await restart();
  return { listeners, offers, descriptions, terminate, restart, respond };
}

// The limits show in the number of offers. Four 491 responses are each followed by a retry, and
// the fifth exceeds the limit of 4 and leads to a rollback, after 5 offers. A 500 is retried once,
// so the second one ends the restart.
test.each<[string, responses: number[], offers: number, descriptions: string[]]>([
  ["is accepted", [200], 1, ["offer", "answer"]],
  ["is rejected", [488], 1, ["offer", "rollback"]],
  ["crosses offers of the server four times", [491, 491, 491, 491, 200], 5, ["offer", "answer"]],
  ["always crosses an offer of the server", [491, 491, 491, 491, 491], 5, ["offer", "rollback"]],
  ["causes a server error", [500, 200], 2, ["offer", "answer"]],
  ["causes two server errors", [500, 500], 2, ["offer", "rollback"]],
])("an offer that %s", async (_, responses, expectedOffers, expectedDescriptions) => {
  const { offers, descriptions, respond } = await startRestart();
  for (const status of responses) await respond(status);
  expect(offers).toHaveLength(expectedOffers);
  expect(descriptions).toEqual(expectedDescriptions);
});

test("a call that the server no longer knows is ended", async () => {
  const { terminate, respond } = await startRestart();
  await respond(481);
  expect(terminate).toHaveBeenCalledTimes(1);
});

test("a restart that waits to retry is replaced by the next one", async () => {
  const { offers, descriptions, restart, respond } = await startRestart();
  // Not awaited, so the first restart is still in its delay when the next one takes its place in
  // `latestRestarts`.
  const crossed = respond(491);
  await restart();
  await crossed;
  expect(offers).toHaveLength(2);
  await respond(200);
  // The replaced restart adds neither an answer nor a rollback. A rollback from it would undo the
  // offer of its successor.
  expect(descriptions).toEqual(["offer", "offer", "answer"]);
});

test("meanwhile, offers of the server are rejected, but not an UPDATE that only refreshes the session", async () => {
  // The offer stays without a response, so the listeners of the restart remain in place.
  const { listeners } = await startRestart();
  const reject = jest.fn();
  listeners.get("update")?.({ request: { body: "" }, reject });
  expect(reject).not.toHaveBeenCalled();
  listeners.get("update")?.({ request: { body: "v=0" }, reject });
  // Unlike an UPDATE, a re-INVITE is rejected even with an empty body.
  listeners.get("reinvite")?.({ request: { body: "" }, reject });
  expect(reject.mock.calls).toEqual([[{ status_code: 491 }], [{ status_code: 491 }]]);
});
