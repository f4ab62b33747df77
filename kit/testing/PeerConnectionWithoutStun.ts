import { RTCPeerConnection } from "werift";

/** A WebRTC peer connection for tests in plain Node. Unlike werift's own, it never contacts a STUN server. */
export class PeerConnectionWithoutStun extends RTCPeerConnection {
  override setLocalDescription: RTCPeerConnection["setLocalDescription"] = async (description) => {
    for (const { connection } of this.iceTransports) connection.stunServer = undefined;
    const result = await super.setLocalDescription(description as never);
    // If the peer connection was closed meanwhile, the sockets that werift has just opened would stay open.
    if (this.signalingState === "closed")
      for (const { connection } of this.iceTransports) await connection.close();
    return result as never;
  };
}
