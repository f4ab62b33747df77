const levels = ["NONE", "ERROR", "INFO", "DEBUG"] as const;

export type LogLevel = (typeof levels)[number];

const colours: Record<LogLevel, string> = {
  NONE: "#FFFFFF",
  ERROR: "#D91E18",
  INFO: "#4B77BE",
  DEBUG: "#F7CA18",
};

interface LoggerOptions {
  prefix: string;
  /** Names of properties that are never logged, at any depth of a payload. */
  secrets?: readonly string[];
}

/** Logs to the console up to the set level. The initial level is NONE. */
export class Logger {
  private level: LogLevel = "NONE";

  constructor(private readonly options: LoggerOptions) {}

  /** Unknown levels are ignored. */
  setLogLevel(level: unknown): void {
    this.level = levels.find((knownLevel) => knownLevel === level) ?? this.level;
  }

  log(level: LogLevel, { message, payload }: { message: string; payload?: unknown }): void {
    const rank = levels.indexOf(level);
    if (rank < 0 || rank > levels.indexOf(this.level)) return;
    const { prefix } = this.options;
    const details = payload === undefined ? [] : [this.withoutSecrets(payload)];
    // Only browser consoles support colours.
    if (typeof document === "undefined") console.log(`${prefix} ${level}`, message, ...details);
    else
      console.log(`${prefix} %c${level}`, `color: ${colours[level]}; font-size: 14px`, message, ...details);
  }

  private withoutSecrets(value: unknown): unknown {
    if (Array.isArray(value)) return value.map((member) => this.withoutSecrets(member));
    // Class instances such as errors and media streams are logged unchanged.
    if (typeof value !== "object" || !value || Object.getPrototypeOf(value) !== Object.prototype)
      return value;
    const members = Object.entries(value).filter(([name]) => !this.options.secrets?.includes(name));
    return Object.fromEntries(members.map(([name, member]) => [name, this.withoutSecrets(member)]));
  }
}
