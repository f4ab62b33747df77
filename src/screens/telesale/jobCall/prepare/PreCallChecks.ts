import { callAudio } from "kit/platform/call/callAudio";
import { callLock } from "kit/platform/call/callLock";
import { network } from "kit/platform/device/network";
import { SnapshotSource } from "kit/sdk/SnapshotSource";
import { withTimeout } from "kit/sdk/timeout";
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

const LINE_RECONNECT_TIMEOUT_MS = 10000;

const noResults: PreCallChecksSnapshot = { results: {}, showButtons: false };

/** Whether all checks have ended without an error. Warnings are allowed. */
export const allowsContinue = ({ results }: PreCallChecksSnapshot) =>
  checkNames.every((name) => results[name]?.type === "pass" || results[name]?.type === "warning");

/** Runs the checks before a call, one after the other. */
export class PreCallChecks extends SnapshotSource<PreCallChecksSnapshot> {
  /**
   * Identifies the current run of all checks. When a new run starts, the previous one stops after its current check.
   */
  private currentRun: object | null = null;
  private networkCheck = new AbortController();
  private stopCallAudio: (() => void) | null = null;

  constructor(
    private readonly getSipCore: () => Pick<SipCore, "stateControls"> | null,
    private readonly connectLine: () => Promise<void>,
  ) {
    super(noResults);
  }

  /**
   * Runs all checks, and repeats those of the network and the headset after changes. Returns a function that stops
   * them.
   */
  readonly start = () => {
    const unsubscribers = [
      network.onTypeChange(() => this.checkNetwork()),
      callAudio.onHeadsetChange((isPlugged) => this.onWiredHeadSetStateChanged(isPlugged)),
      callLock.subscribe(() => this.onCallLockChanged()),
    ];
    this.prepareCall();
    return () => {
      this.currentRun = null;
      this.networkCheck.abort();
      for (const unsubscribe of unsubscribers) unsubscribe();
      this.endCallAudio();
    };
  };

  /** Runs all checks. With `isRetry`, a disconnected telephone line is reconnected before it is checked. */
  async prepareCall(isRetry = false): Promise<void> {
    const run = {};
    this.currentRun = run;
    this.change(noResults);
    const checks = [
      () => this.checkNetwork(),
      () => this.checkServerConnection(isRetry),
      () => this.checkLocationPermission(),
      () => this.checkMicrophonePermission(),
      () => this.checkHeadSetAvailable(),
    ];
    for (const check of checks) {
      await check();
      if (this.currentRun !== run) return;
    }
    this.change({ showButtons: true });
  }

  private async checkNetwork(): Promise<void> {
    // The network may have changed, so the result of an earlier check is outdated.
    this.networkCheck.abort();
    this.networkCheck = new AbortController();
    const { signal } = this.networkCheck;
    const setNetworkResult = (result: CheckResult) => {
      if (!signal.aborted) this.setResult("checkNetwork", result);
    };
    setNetworkResult({ type: "checking" });
    const networkType = await network.getType().catch(() => "unknown");
    if (networkType === "none" || networkType === "unknown") {
      setNetworkResult({ type: "error" });
      return;
    }
    const isCellular = networkType === "cellular";
    setNetworkResult({ type: "checking", network: { isCellular } });
    const speed = await measureSpeed(signal);
    const isFast = speed !== null && speed >= Config.CALL.MIN_SPEED;
    setNetworkResult({
      type: !isFast ? "error" : isCellular ? "warning" : "pass",
      network: { isCellular, speed },
    });
  }

  private async checkServerConnection(isRetry: boolean): Promise<void> {
    this.setResult("checkServerConnection", { type: "checking" });
    if (isRetry && !isLineReady(this.getSipCore())) {
      await withTimeout(this.connectLine(), LINE_RECONNECT_TIMEOUT_MS, () => undefined);
    }
    this.setResult("checkServerConnection", { type: isLineReady(this.getSipCore()) ? "pass" : "error" });
  }

  private async checkLocationPermission(): Promise<void> {
    this.setResult("checkLocation", { type: "checking" });
    const granted = await PermissionHelper.checkLocationPermission();
    this.setResult("checkLocation", { type: granted ? "pass" : "error" });
  }

  private async checkMicrophonePermission(): Promise<void> {
    this.setResult("checkMicrophone", { type: "checking" });
    const granted = await PermissionHelper.checkMicrophonePermission();
    this.setResult("checkMicrophone", { type: granted ? "pass" : "error" });
  }

  private async checkHeadSetAvailable(): Promise<void> {
    this.setResult("checkHeadSet", { type: "checking" });
    // Phones report headsets only while call audio is on.
    if (!callLock.isTaken) this.stopCallAudio ??= callAudio.start();
    this.onWiredHeadSetStateChanged(await callAudio.isHeadsetPluggedIn().catch(() => false));
  }

  /**
   * Turns call audio off while a call uses the phone: with call audio on, an incoming call would ring in the earpiece
   * and not in the loudspeaker.
   */
  private onCallLockChanged(): void {
    if (callLock.isTaken) this.endCallAudio();
    else if (this.snapshot.results.checkHeadSet) void this.checkHeadSetAvailable();
  }

  private endCallAudio(): void {
    this.stopCallAudio?.();
    this.stopCallAudio = null;
  }

  private onWiredHeadSetStateChanged(isPlugged: boolean): void {
    const unplugged = Config.MODE.ALLOW_NO_HEADSET ? "warning" : "error";
    this.setResult("checkHeadSet", { type: isPlugged ? "pass" : unplugged });
  }

  private setResult(name: CheckName, result: CheckResult): void {
    this.change({ results: { ...this.snapshot.results, [name]: result } });
  }
}
