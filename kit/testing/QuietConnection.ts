import { RTCPeerConnection } from "werift";

/** A peer connection for tests in plain Node, which behaves as in a browser and never asks a STUN server. */
export class QuietConnection extends RTCPeerConnection {
  override setLocalDescription: RTCPeerConnection["setLocalDescription"] = async (description) => {
    for (const { connection } of this.iceTransports) connection.stunServer = undefined;
    const result = await super.setLocalDescription(description as never);
    // Closed in the meantime, it would leave open what it has just opened.
    if (this.signalingState === "closed")
      for (const { connection } of this.iceTransports) await connection.close();
    return result as never;
  };
}
