import type { CallinStartParams } from "../../../navigation/RouteParams";
import { LineCall } from "../../../services/calls/LineCall";
import { CallerContact } from "../CallerContact";

type LineOptions = ConstructorParameters<typeof LineCall>[0];

/** A customer who calls: the line and who it is. A second one who waits is a call of its own. */
export class IncomingCall {
  readonly line: LineCall;
  readonly contact: CallerContact;
  private isReceived = false;

  constructor(
    readonly params: CallinStartParams,
    token: string,
    options: Pick<LineOptions, "getSipCore" | "notice"> & { onUnidentified: () => void },
  ) {
    this.line = new LineCall(options);
    this.contact = new CallerContact(token, params.fromPhoneNumber, options.onUnidentified);
  }

  /** The agent sees the call until the returned function is called. */
  readonly enter = () => {
    const leave = this.line.enter();
    if (!this.isReceived) {
      this.isReceived = true;
      this.line.receive(this.params);
      void this.contact.find();
    }
    return leave;
  };
}
