import { callAudio } from "kit/platform/call/callAudio";
import { network } from "kit/platform/device/network";
import { SnapshotSource } from "kit/sdk/SnapshotSource";
import { Config } from "../../../../Config";
import { PermissionHelper } from "../../../../helpers/PermissionHelper";
import { SizeFormatter } from "../../../../helpers/SizeFormatter";
import type { TextTable } from "../../../../languages/TextTables";
import type { SipCore } from "../../../../libs/sip/SipCore";
import { isLineReady } from "../isLineReady";
import { measureSpeed } from "./measureSpeed";

/** In the order in which they run. */
export const checkNames = [
  "checkNetwork",
  "checkServerConnection",
  "checkLocation",
  "checkMicrophone",
  "checkHeadSet",
] as const;

type CheckName = (typeof checkNames)[number];

/** How one check stands. */
export interface CheckMessage {
  type: "checking" | "pass" | "warning" | "error";
  icon: string;
  message: string;
}

interface PreCallChecksSnapshot {
  /** Only of the checks that have started. */
  readonly messages: Partial<Record<CheckName, CheckMessage>>;
  readonly showButtons: boolean;
}

const icons = { checking: "...", pass: "✓", warning: "!", error: "×" } as const;

const verdict = (type: CheckMessage["type"], message: string): CheckMessage => ({
  type,
  icon: icons[type],
  message,
});

/** Milliseconds that a telephone line gets to come back. */
const LINE_LIMIT = 10000;

const nothingChecked: PreCallChecksSnapshot = { messages: {}, showButtons: false };

/** Nothing is wrong that would spoil a call. */
export const allowsContinue = ({ messages }: PreCallChecksSnapshot) =>
  checkNames.every((name) => messages[name]?.type === "pass" || messages[name]?.type === "warning");

/** Finds out, one check after the other, whether the phone is fit for a call. */
export class PreCallChecks extends SnapshotSource<PreCallChecksSnapshot> {
  /** The round of checks under way; an earlier one ends at its next step. */
  private round: object | null = null;
  private networkCheck = new AbortController();
  private lineTimeout: ReturnType<typeof setTimeout> | undefined;

  constructor(
    private readonly texts: TextTable,
    private readonly getSipCore: () => Pick<SipCore, "stateControls"> | null,
    /** Tries to register the telephone line again. */
    private readonly connectLine: () => Promise<void>,
  ) {
    super(nothingChecked);
  }

  /** Checks, and follows the network and the headset until the returned function is called. */
  readonly start = () => {
    const ends = [
      network.onTypeChange(() => this.checkNetwork()),
      callAudio.onHeadsetChange((isPlugged) => this.onWiredHeadSetStateChanged(isPlugged)),
    ];
    this.prepareCall();
    return () => {
      this.round = null;
      this.networkCheck.abort();
      clearTimeout(this.lineTimeout);
      for (const end of ends) end();
      callAudio.stop();
    };
  };

  /** `isRetry`: a telephone line that is not there gets another chance. */
  async prepareCall(isRetry = false): Promise<void> {
    const round = {};
    this.round = round;
    this.change(nothingChecked);
    const checks = [
      () => this.checkNetwork(),
      () => this.checkServerConnection(isRetry),
      () => this.checkLocationPermission(),
      () => this.checkMicrophonePermission(),
      () => this.checkHeadSetAvailable(),
    ];
    for (const check of checks) {
      await check();
      if (this.round !== round) return;
    }
    this.change({ showButtons: true });
  }

  private async checkNetwork(): Promise<void> {
    const { texts } = this;
    // The verdict on an earlier network no longer counts.
    this.networkCheck.abort();
    this.networkCheck = new AbortController();
    const { signal } = this.networkCheck;
    const tell = (message: CheckMessage) => {
      if (!signal.aborted) this.tell("checkNetwork", message);
    };
    tell(verdict("checking", texts.TELESALE_JOB_PREPARE_CALL_NETWORK_CHECKING_TEXT));
    const type = await network.getType().catch(() => "unknown");
    if (type === "none" || type === "unknown") {
      tell(verdict("error", texts.TELESALE_JOB_PREPARE_CALL_NETWORK_ERROR_CONNECTION_TEXT));
      return;
    }
    const base =
      type === "cellular"
        ? verdict("warning", texts.TELESALE_JOB_PREPARE_CALL_NETWORK_WARNING_USING_CELLULAR_TEXT)
        : verdict("pass", texts.TELESALE_JOB_PREPARE_CALL_NETWORK_PASS_TEXT);
    tell(verdict("checking", texts.TELESALE_JOB_PREPARE_CALL_NETWORK_CALCULATING_SPEED_TEXT));
    tell(this.withSpeed(base, await measureSpeed(signal)));
  }

  private withSpeed(base: CheckMessage, speed: number | null): CheckMessage {
    const { texts } = this;
    const perSecond = (bytes: number) => `${SizeFormatter.sizeAsString(bytes, true, 2)}/s`;
    const tooSlow = (...parts: string[]): CheckMessage => ({
      type: "error",
      icon: "x",
      message: parts.join(", "),
    });
    if (speed === null) {
      return tooSlow(base.message, texts.TELESALE_JOB_PREPARE_CALL_NETWORK_ERROR_UNKNOWN_SPEED_TEXT);
    }
    const message = `${base.message}, ${texts.TELESALE_JOB_PREPARE_CALL_SERVER_CONNECTION_SPEED_TEXT} ${perSecond(speed)}`;
    if (speed >= Config.CALL.MIN_SPEED) return { ...base, message };
    const needed = `${texts.TELESALE_JOB_PREPARE_CALL_NETWORK_ERROR_MIN_SPEED_TEXT} ${perSecond(Config.CALL.MIN_SPEED)}`;
    return tooSlow(message, needed);
  }

  private async checkServerConnection(isRetry: boolean): Promise<void> {
    const { texts } = this;
    this.tell(
      "checkServerConnection",
      verdict("checking", texts.TELESALE_JOB_PREPARE_CALL_SERVER_CONNECTION_CHECKING_TEXT),
    );
    if (isRetry && !isLineReady(this.getSipCore())) await this.waitForLine();
    this.tell(
      "checkServerConnection",
      isLineReady(this.getSipCore())
        ? verdict("pass", texts.TELESALE_JOB_PREPARE_CALL_SERVER_CONNECTION_PASS_TEXT)
        : verdict("error", texts.TELESALE_JOB_PREPARE_CALL_SERVER_CONNECTION_ERROR_DISCONNECTED_TEXT),
    );
  }

  private waitForLine(): Promise<void> {
    return new Promise<void>((resolve) => {
      this.lineTimeout = setTimeout(resolve, LINE_LIMIT);
      this.connectLine().then(resolve);
    }).finally(() => clearTimeout(this.lineTimeout));
  }

  private async checkLocationPermission(): Promise<void> {
    const { texts } = this;
    this.tell("checkLocation", verdict("checking", texts.TELESALE_JOB_PREPARE_CALL_LOCATION_CHECKING_TEXT));
    const granted = await PermissionHelper.checkLocationPermission();
    this.tell(
      "checkLocation",
      granted
        ? verdict("pass", texts.TELESALE_JOB_PREPARE_CALL_LOCATION_PASS_TEXT)
        : verdict("error", texts.TELESALE_JOB_PREPARE_CALL_LOCATION_ERROR_PERMISSION_TEXT),
    );
  }

  private async checkMicrophonePermission(): Promise<void> {
    const { texts } = this;
    this.tell(
      "checkMicrophone",
      verdict("checking", texts.TELESALE_JOB_PREPARE_CALL_MICROPHONE_CHECKING_TEXT),
    );
    const granted = await PermissionHelper.checkMicrophonePermission();
    this.tell(
      "checkMicrophone",
      granted
        ? verdict("pass", texts.TELESALE_JOB_PREPARE_CALL_MICROPHONE_PASS_TEXT)
        : verdict("error", texts.TELESALE_JOB_PREPARE_CALL_MICROPHONE_ERROR_PERMISSION_TEXT),
    );
  }

  private async checkHeadSetAvailable(): Promise<void> {
    const message = this.texts.TELESALE_JOB_PREPARE_CALL_HEADSET_CHECKING_TEXT;
    this.tell("checkHeadSet", verdict("checking", message));
    // A phone tells of headsets only while it is ready for a call.
    callAudio.start();
    this.onWiredHeadSetStateChanged(await callAudio.isHeadsetPluggedIn().catch(() => false));
  }

  private onWiredHeadSetStateChanged(isPlugged: boolean): void {
    const { texts } = this;
    const unplugged = Config.MODE.ALLOW_NO_HEADSET
      ? verdict("warning", texts.TELESALE_JOB_PREPARE_CALL_HEADSET_WARNING_UNPLUGGED_TEXT)
      : verdict("error", texts.TELESALE_JOB_PREPARE_CALL_HEADSET_ERROR_UNPLUGGED_TEXT);
    this.tell(
      "checkHeadSet",
      isPlugged ? verdict("pass", texts.TELESALE_JOB_PREPARE_CALL_HEADSET_PASS_TEXT) : unplugged,
    );
  }

  private tell(name: CheckName, message: CheckMessage): void {
    this.change({ messages: { ...this.snapshot.messages, [name]: message } });
  }
}
