import type { ReInviteEvent, RTCSession } from "jssip/lib/RTCSession";
import { wait } from "kit/sdk/timeout";
import { sessionInternals } from "./jsSipInternals";

const CALL_DOES_NOT_EXIST = 481;
const REQUEST_PENDING = 491;
const SERVER_ERROR = 500;

/** How often the offer is sent again after a 491 response, because the server's own offer has crossed it. */
const MAX_RETRIES_AFTER_CROSSING = 4;
const MAX_RETRY_DELAY_MS = 1000;

type CandidateListener = (finish: () => void) => void;

/** The latest ICE restart of each call. It replaces an earlier one that is waiting to retry. */
const latestRestarts = new WeakMap<RTCSession, object>();

const rejectReinvite = ({ reject }: ReInviteEvent) => reject({ status_code: REQUEST_PENDING });

/** An UPDATE without a body only refreshes the session, and is accepted. */
const rejectUpdateWithOffer = (event: ReInviteEvent) => {
  if (event.request.body) rejectReinvite(event);
};

/**
 * Restarts ICE with a re-INVITE, so that the audio of a conversation continues after a change of network. If the
 * server rejects the re-INVITE, the call continues as before; JsSIP's own `renegotiate` would hang up.
 */
export async function restartIce(
  session: RTCSession,
  /** Called with each ICE candidate. `finish` ends the gathering. */
  onCandidate: CandidateListener,
): Promise<void> {
  if (!session.isEstablished() || !session.isReadyToReOffer()) return;
  // JsSIP would apply the server's offer in the meantime, even if it rejects it. The audio would stop.
  session.on("reinvite", rejectReinvite);
  session.on("update", rejectUpdateWithOffer);
  const restart = {};
  latestRestarts.set(session, restart);
  try {
    await sendOffer(
      session,
      onCandidate,
      () => !session.isEnded() && latestRestarts.get(session) === restart,
    );
  } finally {
    session.removeListener("reinvite", rejectReinvite);
    session.removeListener("update", rejectUpdateWithOffer);
  }
}

async function sendOffer(
  session: RTCSession,
  onCandidate: CandidateListener,
  isActive: () => boolean,
): Promise<void> {
  const { connection } = session;
  const offer = await connection.createOffer({ iceRestart: true });
  const gathering = new Promise<void>((resolve) => {
    const listener = ({ candidate }: RTCPeerConnectionIceEvent) => {
      if (candidate) onCandidate(finish);
      else finish();
    };
    const finish = () => {
      connection.removeEventListener("icecandidate", listener);
      resolve();
    };
    connection.addEventListener("icecandidate", listener);
  });
  await Promise.all([connection.setLocalDescription(offer), gathering]);

  const answer = await requestAnswer(session, connection.localDescription?.sdp, isActive);
  if (!isActive()) return;
  if (answer) await connection.setRemoteDescription({ type: "answer", sdp: answer });
  else await connection.setLocalDescription({ type: "rollback" });
}

/** Resolves with the server's answer, or with null if there is none. */
async function requestAnswer(
  session: RTCSession,
  offer: string | undefined,
  isActive: () => boolean,
): Promise<string | null> {
  let crossings = 0;
  let serverErrors = 0;
  for (;;) {
    const { answer, status, hasCrossed } = await sendReinvite(session, offer);
    if (answer) return answer;
    if (hasCrossed) {
      crossings += 1;
      if (crossings > MAX_RETRIES_AFTER_CROSSING) return null;
      // The server will also resend its offer. The random delay prevents that the two cross again.
      await wait(Math.random() * MAX_RETRY_DELAY_MS);
    } else {
      serverErrors += 1;
      if (status !== SERVER_ERROR || serverErrors > 1) return null;
    }
    if (!isActive()) return null;
  }
}

interface ReinviteResult {
  /** The server's answer, if it accepted the offer. */
  answer?: string;
  /** The status of the response that rejected the offer. */
  status?: number;
  /** Whether the server rejected the offer because it had sent one itself. */
  hasCrossed?: boolean;
}

function sendReinvite(session: RTCSession, offer: string | undefined): Promise<ReinviteResult> {
  return new Promise((resolve) => {
    const fail = () => resolve({});
    const internals = sessionInternals(session);
    const request = internals.sendRequest("INVITE", {
      extraHeaders: [`Contact: ${session.contact}`, "Content-Type: application/sdp"],
      body: offer,
      eventHandlers: {
        onSuccessResponse({ body }) {
          internals.sendRequest("ACK");
          resolve({ answer: body });
        },
        onErrorResponse({ status_code: status }) {
          // JsSIP does not report the first 491 response, but resends the request and increments `cseq`. The message
          // still contains the old number, which some servers reject with 500.
          const wasResent = request.cseq !== cseq;
          resolve({
            status,
            hasCrossed: status === REQUEST_PENDING || (status === SERVER_ERROR && wasResent),
          });
        },
        onTransportError: fail,
        onRequestTimeout: fail,
        onDialogError({ status_code: status }) {
          // The other side hung up while the connection was lost.
          if (status === CALL_DOES_NOT_EXIST && !session.isEnded()) session.terminate();
          fail();
        },
      },
    });
    const { cseq } = request;
  });
}
