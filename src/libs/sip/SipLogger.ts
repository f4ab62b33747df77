import { SipConstants, type SipLogLevel } from "./SipConstants";

const { LOG_PREFIX, LOG_LEVEL_NONE, LOG_LEVEL_ERROR, LOG_LEVEL_INFO, LOG_LEVEL_DEBUG } = SipConstants.log;

const logLevers: readonly SipLogLevel[] = [LOG_LEVEL_NONE, LOG_LEVEL_ERROR, LOG_LEVEL_INFO, LOG_LEVEL_DEBUG];
const logLeverColors: Record<SipLogLevel, string> = {
  NONE: "#FFFFFF",
  ERROR: "#D91E18",
  INFO: "#4B77BE",
  DEBUG: "#F7CA18",
};

// The contact parameters carry the push tokens.
const SECRETS = ["password", "voipToken", "imToken", "regContactParams"];

/** A copy that may be written: without the members that hold secrets, at whatever depth they lie. */
function withoutSecrets(value: unknown): unknown {
  if (Array.isArray(value)) return value.map(withoutSecrets);
  if (typeof value !== "object" || value === null || value instanceof Error) return value;
  const members = Object.entries(value).filter(([name]) => !SECRETS.includes(name));
  return Object.fromEntries(members.map(([name, member]) => [name, withoutSecrets(member)]));
}

export class SipLogger {
  private logLever: SipLogLevel = LOG_LEVEL_NONE;

  setLogLevel({ level }: { level: string }): void {
    this.logLever = logLevers.find((known) => known === level) ?? this.logLever;
  }

  log({ level, message, payload }: { level: SipLogLevel; message: string; payload?: object }): void {
    const order = logLevers.indexOf(level);
    if (order < 0 || order > logLevers.indexOf(this.logLever)) return;
    const details = payload ? [withoutSecrets(payload)] : [];
    // Only the consoles of browsers draw colours.
    if (typeof document === "undefined") console.log(`${LOG_PREFIX} ${level}`, message, ...details);
    else {
      const style = `color: ${logLeverColors[level]}; font-size: 14px`;
      console.log(`${LOG_PREFIX} %c${level}`, style, message, ...details);
    }
  }
}
