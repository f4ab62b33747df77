import type { ReInviteEvent, RTCSession } from "jssip/lib/RTCSession";
import { sessionInternals } from "./jsSipInternals";

const CALL_DOES_NOT_EXIST = 481;
const REQUEST_PENDING = 491;
const SERVER_ERROR = 500;

type CandidateListener = (finish: () => void) => void;

const rejectReinvite = ({ reject }: ReInviteEvent) => reject({ status_code: REQUEST_PENDING });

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
  try {
    await sendOffer(session, onCandidate);
  } finally {
    session.removeListener("reinvite", rejectReinvite);
  }
}

async function sendOffer(session: RTCSession, onCandidate: CandidateListener): Promise<void> {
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

  const answer = await sendReinvite(session, connection.localDescription?.sdp);
  if (session.isEnded()) return;
  if (answer) await connection.setRemoteDescription({ type: "answer", sdp: answer });
  else await connection.setLocalDescription({ type: "rollback" });
}

/** Resolves with the server's answer, or with null if there is none. */
function sendReinvite(
  session: RTCSession,
  offer: string | undefined,
  isRetry = false,
): Promise<string | null> {
  return new Promise((resolve) => {
    const fail = () => resolve(null);
    const internals = sessionInternals(session);
    internals.sendRequest("INVITE", {
      extraHeaders: [`Contact: ${session.contact}`, "Content-Type: application/sdp"],
      body: offer,
      eventHandlers: {
        onSuccessResponse({ body }) {
          internals.sendRequest("ACK");
          resolve(body);
        },
        onErrorResponse({ status_code: status }) {
          // After a 491 response, JsSIP retries with the same CSeq number, which some servers reject with 500.
          if (status === SERVER_ERROR && !isRetry && !session.isEnded()) {
            resolve(sendReinvite(session, offer, true));
          } else fail();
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
  });
}
