import { logCallAction, reportCallEnded, reportCallPickedUp } from "../../../api/callCenter";
import { CallConstants } from "../../../constants/CallConstants";
import { type EndedCall, LineCall } from "../../../services/calls/LineCall";
import { reportedStatuses } from "./calloutDisplay";

interface Options extends Pick<ConstructorParameters<typeof LineCall>[0], "getSipCore" | "notice"> {
  token: string;
  onNotPlaced: () => void;
}

/** Calls a customer from one of the company's numbers, and reports the course of the call to the server. */
export class CalloutCall {
  readonly line: LineCall;
  /** The queue of reports. The order matters: the server takes the last report as the result of the call. */
  private reportQueue: Promise<unknown> = Promise.resolve();

  constructor(private readonly options: Options) {
    const { getSipCore, notice } = options;
    this.line = new LineCall({ getSipCore, notice, onTalking: this.onTalking, onEnded: this.onEnded });
  }

  start(fromNumber: string, toPhoneNumber: string): Promise<void> {
    // If the phone is in use, no call starts. Without the reset, the last call would then need a second ticket.
    this.line.reset();
    return this.line.placeCall(async () => `${fromNumber}_0_0_${toPhoneNumber}`);
  }

  private readonly onTalking = () => {
    this.report((token, callId) => reportCallPickedUp(token, callId));
    this.report((token, callId) => logCallAction(token, callId, CallConstants.CALL_STATUS_ANSWERED));
  };

  private readonly onEnded = ({ end, talkTime }: EndedCall) => {
    const action = reportedStatuses[end];
    if (!action) {
      this.options.onNotPlaced();
      return;
    }
    this.report((token, callId) => logCallAction(token, callId, action));
    if (talkTime === null) return;
    this.report((token, callId) =>
      reportCallEnded(token, {
        sip_call_id: callId,
        status: CallConstants.CALL_STATUS_SUCCESS,
        duration: talkTime,
      }),
    );
  };

  /** Sends a report in the background. There is no retry. */
  private report(send: (token: string, callId: string) => Promise<unknown>): void {
    const { callId } = this.line.getSnapshot();
    if (!callId) return;
    this.reportQueue = this.reportQueue.then(() => send(this.options.token, callId)).catch(() => {});
  }
}
