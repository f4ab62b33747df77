/** A simulated fault for packets with one service number. */
export interface ChatFault {
  service: number;
  /** The user whose packets are affected; undefined for all users. */
  username?: string;
  /** How many packets are affected; undefined for all. */
  count?: number;
  /** Milliseconds before the packet is handled. */
  delay?: number;
  /**
   * Rejects the request without handling it. The response repeats the fields of the request. If `refuse` is a number,
   * the response also contains it as the result code `r`; if it is an object, the response also contains its fields.
   */
  refuse?: number | Record<string, unknown>;
  /** Sends this response without handling the request. A string is sent unchanged. */
  reply?: unknown;
  /** Sends the response with this service number instead of the usual one. */
  replyService?: number;
  /** Neither handles the request nor sends a response. */
  ignore?: boolean;
  /** Closes the connection without a response, either "before" or "after" the request is handled. */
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
