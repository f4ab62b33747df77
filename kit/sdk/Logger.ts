const levels = ["NONE", "ERROR", "INFO", "DEBUG"] as const;

export type LogLevel = (typeof levels)[number];

const colours: Record<LogLevel, string> = {
  NONE: "#FFFFFF",
  ERROR: "#D91E18",
  INFO: "#4B77BE",
  DEBUG: "#F7CA18",
};

interface LoggerOptions {
  /** What every line begins with. */
  prefix: string;
  /** Members that are never written, at whatever depth of a payload they lie. */
  secrets?: readonly string[];
}

/** Writes to the console what the level allows; at first nothing. */
export class Logger {
  private level: LogLevel = "NONE";

  constructor(private readonly options: LoggerOptions) {}

  /** A word that names no level changes nothing. */
  setLogLevel(level: unknown): void {
    this.level = levels.find((known) => known === level) ?? this.level;
  }

  log(level: LogLevel, { message, payload }: { message: string; payload?: unknown }): void {
    const rank = levels.indexOf(level);
    if (rank < 0 || rank > levels.indexOf(this.level)) return;
    const { prefix } = this.options;
    const details = payload === undefined ? [] : [this.withoutSecrets(payload)];
    // Only the consoles of browsers draw colours.
    if (typeof document === "undefined") console.log(`${prefix} ${level}`, message, ...details);
    else
      console.log(`${prefix} %c${level}`, `color: ${colours[level]}; font-size: 14px`, message, ...details);
  }

  private withoutSecrets(value: unknown): unknown {
    if (Array.isArray(value)) return value.map((member) => this.withoutSecrets(member));
    // Media and errors are written as they are.
    if (typeof value !== "object" || !value || Object.getPrototypeOf(value) !== Object.prototype)
      return value;
    const members = Object.entries(value).filter(([name]) => !this.options.secrets?.includes(name));
    return Object.fromEntries(members.map(([name, member]) => [name, this.withoutSecrets(member)]));
  }
}
