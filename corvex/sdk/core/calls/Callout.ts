/*
 * Runs an outgoing call to a phone number, from the request to the final status. `start` sends the
 * request and waits until `onAccepted` resolves a shared promise. Only then does it open the
 * microphone, create the offer and leave `sendOffer` to deliver it with its ICE candidates. The
 * server's answer and all later changes arrive through `onStatus`, which updates the call and
 * informs the application.
 */
import { callConstants } from "../constants/callConstants";
import { serviceTypes } from "../constants/serviceTypes";
import { failure } from "../failure";
import type { CallDescription } from "../records/calls";
import type { CorvexError } from "../records/users";
import { type CallHost, CorvexCall } from "./CorvexCall";
import { createEndError, createStatusChange } from "./createStatusChange";

const {
  CALL_STATUS_CALLOUT_STATUS_CONNECTING: CONNECTING,
  CALL_STATUS_CALLOUT_STATUS_RINGING: RINGING,
  CALL_STATUS_CALLOUT_STATUS_RINGING_OTHER: RINGING_OTHER,
  CALL_STATUS_CALLOUT_STATUS_ANSWERED: ANSWERED,
  CALL_STATUS_CALLOUT_STATUS_REJECTED: REJECTED,
  CALL_STATUS_CALLOUT_STATUS_USER_NOT_AVAILABLE: USER_NOT_AVAILABLE,
  CALL_STATUS_CALLOUT_STATUS_NOT_ANSWERED: NOT_ANSWERED,
  CALL_STATUS_CALLOUT_STATUS_BUSY: BUSY,
  CALL_STATUS_CALLOUT_STATUS_TERMINAL: TERMINAL,
  CALL_STATUS_CALLOUT_STATUS_NO_SIGNAL: NO_SIGNAL,
  CALL_STATUS_CALLOUT_STATUS_STOP: STOP,
  CALL_STATUS_CALLOUT_STATUS_NOT_ENOUGH_BALANCE: NOT_ENOUGH_BALANCE,
  CALL_STATUS_FROM_SERVER_CALLOUT_INITIAL_SUCCESS: INITIAL_SUCCESS,
  CALL_STATUS_FROM_SERVER_CALLOUT_INITIAL_ERROR_CHARGING: CHARGING_ERROR,
  CALL_STATUS_FROM_SERVER_CALLOUT_INITIAL_ERROR_FROM_NUMBER: INVALID_FROM_NUMBER,
} = callConstants;

/**
 * Also decides how `onStatus` treats a code: one without a text here neither changes `callStatus`
 * nor ends the call, unless it is 400 or higher.
 */
const statusTexts: Partial<Record<number, string>> = {
  [CONNECTING]: "connecting",
  [RINGING]: "ringing",
  [ANSWERED]: "answered",
  [REJECTED]: "rejected",
  [USER_NOT_AVAILABLE]: "user not available",
  [NOT_ANSWERED]: "not answered",
  [BUSY]: "busy",
  [TERMINAL]: "terminal",
  [NO_SIGNAL]: "no signal",
  [STOP]: "stop",
  [NOT_ENOUGH_BALANCE]: "not enough balance",
};

const chargingErrors: Partial<Record<number, string>> = {
  [callConstants.CALL_STATUS_CALLOUT_INITIAL_BUSY]: "The toPhoneNumber currently busy",
  [callConstants.CALL_STATUS_CALLOUT_INITIAL_NOT_ENOUGH_BALANCE]: "Your account has not enough balance",
  [callConstants.CALL_STATUS_CALLOUT_INITIAL_INVALID_TO_NUMBER]: "The toPhoneNumber is not valid",
};

/**
 * Translates the server's rejection into an error whose `status` is a code for the application.
 * The charging error counts only if `status` is CHARGING_ERROR. Without a known message, the
 * result is the unknown error.
 */
function rejectionError(status: number, chargingError = 0): CorvexError {
  const createError = (reason: number, message: string) => ({
    ...failure("ERR_UNEXPECTED_RECEIVED_DATA", message),
    status: reason,
  });
  const { CALL_STATUS_CALLOUT_INITIAL_INVALID_FROM_NUMBER, CALL_STATUS_CALLOUT_INITIAL_UNKNOWN } =
    callConstants;
  if (status === INVALID_FROM_NUMBER) {
    return createError(CALL_STATUS_CALLOUT_INITIAL_INVALID_FROM_NUMBER, "The fromPhoneNumber is not valid");
  }
  const message = status === CHARGING_ERROR ? chargingErrors[chargingError] : undefined;
  return message
    ? createError(chargingError, message)
    : createError(CALL_STATUS_CALLOUT_INITIAL_UNKNOWN, "Unknown error");
}

interface CalloutOptions {
  callId: number;
  toPhoneNumber: string;
  fromPhoneNumber?: string;
  tags?: string;
}

/** An outgoing paid call to a phone number. */
export class Callout extends CorvexCall {
  readonly callType = callConstants.CALL_TYPE_CALLOUT;
  callStatus: number = CONNECTING;
  readonly toPhoneNumber: string;
  readonly fromPhoneNumber: string | undefined;
  readonly tags: string | undefined;
  /**
   * Repeats the state of `acceptedPromise` as a flag, because `onLostConnection` must know it at
   * once and a promise cannot be asked for its state.
   */
  private isAccepted = false;
  /**
   * Must stay above `acceptedPromise`. The promise runs its callback immediately, and an
   * initializer below it would overwrite the real resolver, so that `start` would wait forever.
   */
  private resolveAccepted = () => {};
  private readonly acceptedPromise = new Promise<void>((resolve) => {
    this.resolveAccepted = resolve;
  });

  constructor(host: CallHost, options: CalloutOptions) {
    super(host, { callId: options.callId, isCaller: true });
    this.toPhoneNumber = options.toPhoneNumber;
    this.fromPhoneNumber = options.fromPhoneNumber;
    this.tags = options.tags;
  }

  /** Resolves when the server has accepted the call and the offer is created. The offer is sent in the background. */
  async start(): Promise<null> {
    const { callId, toPhoneNumber: to, fromPhoneNumber: from, tags } = this;
    // A request that could not be sent ends the call with `end` instead of `hangUp`, as the server
    // has not been told of a call to stop.
    if (!this.host.send(serviceTypes.CALLOUT_START_SEND, { callId, to, from, tags })) {
      const error = notConnectedError();
      this.end(error);
      throw error;
    }
    // Outside the `try`, so a call that ends while waiting passes its error on without being hung
    // up again.
    await this.unlessEnded(this.acceptedPromise);
    try {
      // Capturing must precede `createOffer`, which adds the tracks of the local stream to the
      // connection.
      await this.capture();
      const offer = await this.unlessEnded(this.webRTC.createOffer());
      this.sendOffer(offer).catch(() => {
        // The call has ended before the offer was sent, so the offer is no longer needed.
      });
    } catch (error) {
      // The failure may itself come from the end of the call. Only a call that is still running
      // has to be hung up.
      if (!this.isOver) this.hangUp(STOP, error as CorvexError);
      throw error;
    }
    return null;
  }

  /** Handles the server's first response. Ends the call if the server rejects it. Otherwise, `onAccepted` follows. */
  onFirstResponse(body: { status: number; chargingError?: number } | null): void {
    if (!body)
      this.end(failure("ERR_SOCKET_PARSE_BODY", "Cannot get start callout initial data, start callout fail"));
    else if (body.status !== INITIAL_SUCCESS) this.end(rejectionError(body.status, body.chargingError));
  }

  onAccepted(body: object | null): void {
    if (!body)
      this.end(failure("ERR_SOCKET_PARSE_BODY", "Cannot get start callout done data, start callout fail"));
    this.isAccepted = true;
    // Lets `start` continue. A repeated acceptance has no effect, since a promise resolves only
    // once.
    this.resolveAccepted();
  }

  /** Ends the call if the server has not accepted it yet, because the server may not have received the request. */
  onLostConnection(): void {
    // An accepted call continues here, as its media do not pass through this connection to the
    // server.
    if (!this.isAccepted) this.hangUp(STOP, notConnectedError());
  }

  onStatus(code: number, sdp?: string): void {
    // Unknown codes from 400 are reported as BUSY. For example, 499 without a text becomes BUSY
    // and gets its text, while 150 without a text is passed on unchanged and the call continues.
    const isUnknownEnd = code >= 400 && !statusTexts[code];
    const status = code === RINGING_OTHER ? RINGING : isUnknownEnd ? BUSY : code;
    const text = statusTexts[status];
    // Depends on the numeric order of the constants: a status with a text ends the call only if it
    // is greater than ANSWERED.
    const endsCall = text !== undefined && status > ANSWERED;
    const change = createStatusChange("Callout", status, text, { endsCall });
    if (endsCall) {
      this.end(createEndError(change));
    } else if (status === ANSWERED) {
      // Without a connection there is nothing to apply the answer to, so neither `callStatus` nor
      // the application learns of it.
      if (!this.webRTC.hasConnection) return;
      // Not awaited: the application hears of the answer first, and a description that fails
      // aborts the call afterwards.
      this.webRTC.setRemoteDescription({ type: "answer", sdp: sdp ?? "" }).catch(() => this.abort());
    }
    if (text && !endsCall) this.callStatus = status;
    this.host.callDelegate("onCalloutStatusChanged", null, change);
  }

  /**
   * The packet is the same for every reason, so the code passed to `hangUp` does not reach the
   * server through it.
   */
  protected createEndPacket(): [number, object] {
    return [serviceTypes.CALLOUT_STOP_SEND, { callId: this.callId, to: this.toPhoneNumber }];
  }

  /**
   * Ends the call from within the SDK, so the application is informed through the delegate. A call
   * that is already over is not reported again.
   */
  abort(): void {
    if (this.isOver) return;
    this.hangUp(STOP);
    const change = createStatusChange("Callout", STOP, statusTexts[STOP], { endsCall: true });
    this.host.callDelegate("onCalloutStatusChanged", null, change);
  }

  private async sendOffer(offer: CallDescription): Promise<void> {
    // The offer goes out as one packet, so it must wait until the candidates are gathered. `start`
    // has usually resolved by then.
    const sdp_candidate = await this.unlessEnded(this.webRTC.gatherCandidates(offer));
    const body = { callId: this.callId, to: this.toPhoneNumber, sdp_candidate };
    this.host.sendOrQueue(this, serviceTypes.CALLOUT_DATA_SEND, body);
  }
}

const notConnectedError = () =>
  failure("ERR_SOCKET_NOT_CONNECTED", "Cannot send start callout data, start callout fail");
