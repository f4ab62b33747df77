import type { CallinStartParams } from "../../../navigation/RouteParams";
import { LineCall } from "../../../services/calls/LineCall";
import { CallerContact } from "../CallerContact";

type LineOptions = ConstructorParameters<typeof LineCall>[0];

/** An incoming call and its contact. A second call that waits has its own instance. */
export class IncomingCall {
  readonly line: LineCall;
  readonly contact: CallerContact;
  private isReceived = false;

  constructor(
    readonly params: CallinStartParams,
    token: string,
    options: Pick<LineOptions, "getSipCore" | "notice"> & { onContactSearchFailed: () => void },
  ) {
    this.line = new LineCall(options);
    this.contact = new CallerContact(token, params.fromPhoneNumber, options.onContactSearchFailed);
  }

  /**
   * The effect for `useFocusEffect`. When the screen gets the focus for the first time, the call starts to ring. The
   * returned cleanup function refuses the call or hangs up when the screen loses the focus.
   */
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
