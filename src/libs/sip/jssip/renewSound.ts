import type { RTCSession } from "jssip/lib/RTCSession";

const CALL_UNKNOWN = 481;

/** What JsSIP's types leave out of a session. */
interface RequestsInCall {
  sendRequest(
    method: "INVITE" | "ACK",
    options?: {
      extraHeaders: string[];
      body: string | undefined;
      eventHandlers: {
        onSuccessResponse(response: { body: string }): void;
        onErrorResponse(): void;
        onTransportError(): void;
        onRequestTimeout(): void;
        onDialogError(response: { status_code: number }): void;
      };
    },
  ): void;
}

/**
 * Looks for a new way for the sound of a conversation, by a new INVITE. A server that refuses it leaves the call
 * as it was, where JsSIP's own `renegotiate` would hang up.
 */
export async function renewSound(
  session: RTCSession,
  /** Is told each address of this device, and calls `ready` when it has heard enough. */
  onAddress: (ready: () => void) => void,
): Promise<void> {
  if (!session.isEstablished() || !session.isReadyToReOffer()) return;
  const { connection, contact } = session;
  const offer = await connection.createOffer({ iceRestart: true });
  const addressesFound = new Promise<void>((resolve) => {
    const onCandidate = ({ candidate }: RTCPeerConnectionIceEvent) => {
      if (candidate) onAddress(ready);
      else ready();
    };
    const ready = () => {
      connection.removeEventListener("icecandidate", onCandidate);
      resolve();
    };
    connection.addEventListener("icecandidate", onCandidate);
  });
  await Promise.all([connection.setLocalDescription(offer), addressesFound]);

  const answer = await new Promise<string | null>((resolve) => {
    const refused = () => resolve(null);
    const { sendRequest } = session as unknown as RequestsInCall;
    sendRequest.call(session, "INVITE", {
      extraHeaders: [`Contact: ${contact}`, "Content-Type: application/sdp"],
      body: connection.localDescription?.sdp,
      eventHandlers: {
        onSuccessResponse({ body }) {
          sendRequest.call(session, "ACK");
          resolve(body);
        },
        onErrorResponse: refused,
        onTransportError: refused,
        onRequestTimeout: refused,
        onDialogError({ status_code: status }) {
          // The other side has hung up while the line was away.
          if (status === CALL_UNKNOWN && !session.isEnded()) session.terminate();
          refused();
        },
      },
    });
  });
  if (session.isEnded()) return;
  if (answer) await connection.setRemoteDescription({ type: "answer", sdp: answer });
  else await connection.setLocalDescription({ type: "rollback" });
}
