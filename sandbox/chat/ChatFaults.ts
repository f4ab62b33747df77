/** What goes wrong with packets of one service. */
export interface ChatFault {
  service: number;
  /** Only packets of this user; without it, everybody's. */
  username?: string;
  /** How many packets it meets before it is over; without it, all. */
  count?: number;
  /** Milliseconds for which the packet is held back before anything else happens. */
  delay?: number;
  /** Refuses: the answer repeats the request and carries this as its `r`, or these fields. Nothing is done. */
  refuse?: number | Record<string, unknown>;
  /** Answered in place of the real answer; a text goes out as it stands. */
  reply?: unknown;
  /** The service number of `reply`, if it is not the usual one. */
  replyService?: number;
  /** Takes the packet and never answers it. */
  ignore?: boolean;
  /** Cuts the connection: before the packet has had its effect, or after, in place of the answer. */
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

  /** The first fault that meets a packet. */
  take(service: number, username: string): ChatFault | undefined {
    const met = this.faults.find(
      (fault) => fault.service === service && (!fault.username || fault.username === username),
    );
    if (met?.count !== undefined) {
      met.count -= 1;
      this.faults = this.faults.filter(({ count }) => count === undefined || count > 0);
    }
    return met;
  }
}
