import type { RTCSession } from "jssip/lib/RTCSession";
import { sessionInternals } from "./jsSipInternals";

const CALL_DOES_NOT_EXIST = 481;

/**
 * Restarts ICE with a re-INVITE, so that the audio of a conversation continues after a change of network. If the
 * server rejects the re-INVITE, the call continues as before; JsSIP's own `renegotiate` would hang up.
 */
export async function restartIce(
  session: RTCSession,
  /** Called with each ICE candidate. `finish` ends the gathering. */
  onCandidate: (finish: () => void) => void,
): Promise<void> {
  if (!session.isEstablished() || !session.isReadyToReOffer()) return;
  const { connection, contact } = session;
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

  const answer = await new Promise<string | null>((resolve) => {
    const fail = () => resolve(null);
    const internals = sessionInternals(session);
    internals.sendRequest("INVITE", {
      extraHeaders: [`Contact: ${contact}`, "Content-Type: application/sdp"],
      body: connection.localDescription?.sdp,
      eventHandlers: {
        onSuccessResponse({ body }) {
          internals.sendRequest("ACK");
          resolve(body);
        },
        onErrorResponse: fail,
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
  if (session.isEnded()) return;
  if (answer) await connection.setRemoteDescription({ type: "answer", sdp: answer });
  else await connection.setLocalDescription({ type: "rollback" });
}
