import { callAudio } from "kit/platform/call/callAudio";
import { phoneInUse } from "kit/platform/call/phoneInUse";
import { network } from "kit/platform/device/network";
import { SnapshotSource } from "kit/sdk/SnapshotSource";
import { withinTime } from "kit/sdk/timeLimit";
import { Config } from "../../../../Config";
import { PermissionHelper } from "../../../../helpers/PermissionHelper";
import type { SipCore } from "../../../../libs/sip/SipCore";
import { isLineReady } from "../../../../services/calls/isLineReady";
import { measureSpeed } from "./measureSpeed";

/** The checks, in the order in which they run. */
export const checkNames = [
  "checkNetwork",
  "checkServerConnection",
  "checkLocation",
  "checkMicrophone",
  "checkHeadSet",
] as const;

export type CheckName = (typeof checkNames)[number];

export interface CheckResult {
  type: "checking" | "pass" | "warning" | "error";
  /** Set if the device has a network connection. */
  network?: {
    isCellular: boolean;
    /** Bytes per second; null if it could not be measured, absent during the measurement. */
    speed?: number | null;
  };
}

interface PreCallChecksSnapshot {
  /** Contains only the checks that have started. */
  readonly results: Partial<Record<CheckName, CheckResult>>;
  readonly showButtons: boolean;
}

/** The timeout for reconnecting the telephone line. */
const LINE_LIMIT = 10000;

const nothingChecked: PreCallChecksSnapshot = { results: {}, showButtons: false };

/** Whether all checks have ended without an error. Warnings are allowed. */
export const allowsContinue = ({ results }: PreCallChecksSnapshot) =>
  checkNames.every((name) => results[name]?.type === "pass" || results[name]?.type === "warning");

/** Runs the checks before a call, one after the other. */
export class PreCallChecks extends SnapshotSource<PreCallChecksSnapshot> {
  /** Identifies the current run of all checks. An earlier run ends before its next check. */
  private round: object | null = null;
  private networkCheck = new AbortController();
  private stopCallAudio: (() => void) | null = null;

  constructor(
    private readonly getSipCore: () => Pick<SipCore, "stateControls"> | null,
    /** Reconnects the telephone line. */
    private readonly connectLine: () => Promise<void>,
  ) {
    super(nothingChecked);
  }

  /** Runs all checks, and repeats those of the network and the headset on changes. Returns a function that stops it. */
  readonly start = () => {
    const ends = [
      network.onTypeChange(() => this.checkNetwork()),
      callAudio.onHeadsetChange((isPlugged) => this.onWiredHeadSetStateChanged(isPlugged)),
      phoneInUse.subscribe(() => this.onPhoneInUseChanged()),
    ];
    this.prepareCall();
    return () => {
      this.round = null;
      this.networkCheck.abort();
      for (const end of ends) end();
      this.endCallAudio();
    };
  };

  /** Runs all checks. With `isRetry`, a disconnected telephone line is reconnected first. */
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
    // The network may have changed, so the result of an earlier check is outdated.
    this.networkCheck.abort();
    this.networkCheck = new AbortController();
    const { signal } = this.networkCheck;
    const tell = (result: CheckResult) => {
      if (!signal.aborted) this.tell("checkNetwork", result);
    };
    tell({ type: "checking" });
    const networkType = await network.getType().catch(() => "unknown");
    if (networkType === "none" || networkType === "unknown") {
      tell({ type: "error" });
      return;
    }
    const isCellular = networkType === "cellular";
    tell({ type: "checking", network: { isCellular } });
    const speed = await measureSpeed(signal);
    const isFast = speed !== null && speed >= Config.CALL.MIN_SPEED;
    tell({ type: !isFast ? "error" : isCellular ? "warning" : "pass", network: { isCellular, speed } });
  }

  private async checkServerConnection(isRetry: boolean): Promise<void> {
    this.tell("checkServerConnection", { type: "checking" });
    if (isRetry && !isLineReady(this.getSipCore())) {
      await withinTime(this.connectLine(), LINE_LIMIT, () => undefined);
    }
    this.tell("checkServerConnection", { type: isLineReady(this.getSipCore()) ? "pass" : "error" });
  }

  private async checkLocationPermission(): Promise<void> {
    this.tell("checkLocation", { type: "checking" });
    const granted = await PermissionHelper.checkLocationPermission();
    this.tell("checkLocation", { type: granted ? "pass" : "error" });
  }

  private async checkMicrophonePermission(): Promise<void> {
    this.tell("checkMicrophone", { type: "checking" });
    const granted = await PermissionHelper.checkMicrophonePermission();
    this.tell("checkMicrophone", { type: granted ? "pass" : "error" });
  }

  private async checkHeadSetAvailable(): Promise<void> {
    this.tell("checkHeadSet", { type: "checking" });
    // Phones report headsets only while call audio is on.
    if (!phoneInUse.isTaken) this.stopCallAudio ??= callAudio.start();
    this.onWiredHeadSetStateChanged(await callAudio.isHeadsetPluggedIn().catch(() => false));
  }

  /** Turns call audio off during other calls: an incoming call would ring in the earpiece, not in the loudspeaker. */
  private onPhoneInUseChanged(): void {
    if (phoneInUse.isTaken) this.endCallAudio();
    else if (this.snapshot.results.checkHeadSet) void this.checkHeadSetAvailable();
  }

  private endCallAudio(): void {
    this.stopCallAudio?.();
    this.stopCallAudio = null;
  }

  private onWiredHeadSetStateChanged(isPlugged: boolean): void {
    const unplugged = Config.MODE.ALLOW_NO_HEADSET ? "warning" : "error";
    this.tell("checkHeadSet", { type: isPlugged ? "pass" : unplugged });
  }

  private tell(name: CheckName, result: CheckResult): void {
    this.change({ results: { ...this.snapshot.results, [name]: result } });
  }
}
