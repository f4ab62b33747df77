/** A simulated fault for packets with one service number. */
export interface ChatFault {
  service: number;
  /** Affects only packets from this user. If absent, packets from all users. */
  username?: string;
  /** The number of packets to affect. If absent, all. */
  count?: number;
  /** Milliseconds before the packet is handled. */
  delay?: number;
  /**
   * Rejects the request without handling it. The response repeats the request's fields. A number is added as `r`, and
   * an object is merged into the response.
   */
  refuse?: number | Record<string, unknown>;
  /** Sends this response without handling the request. A string is sent unchanged. */
  reply?: unknown;
  /** The service number of the response, if it is not the usual one. */
  replyService?: number;
  /** Neither handles the request nor sends a response. */
  ignore?: boolean;
  /** Closes the connection without a response: "before" the request is handled, or "after" that. */
  drop?: "before" | "after";
}

export class ChatFaults {
  private faults: ChatFault[] = [];

  add(fault: ChatFault) {
    this.faults.push({ ...fault });
  }

  clear() {
    this.faults = [];
  }

  /** Returns the first fault that affects a packet, and reduces its `count`. */
  takeMatching(service: number, username: string): ChatFault | undefined {
    const matching = this.faults.find(
      (fault) => fault.service === service && (!fault.username || fault.username === username),
    );
    if (matching?.count !== undefined) {
      matching.count -= 1;
      this.faults = this.faults.filter(({ count }) => count === undefined || count > 0);
    }
    return matching;
  }
}
