import type { CorvexAuthenticatingData } from "./records/users";

/** Settings of the core. Times are in milliseconds. */
export interface CorvexSettings {
  requestTimeout: number;
  intervalPingTime: number;
  autoReconnect: boolean;
  /** 0 means no limit. */
  autoReconnectLimitTries: number;
  /** The delay before each automatic attempt to reconnect. */
  autoReconnectIntervalTime: number;
}

const defaults: CorvexSettings = {
  requestTimeout: 60_000,
  intervalPingTime: 60_000,
  autoReconnect: false,
  autoReconnectLimitTries: 0,
  autoReconnectIntervalTime: 5000,
};

/** Returns `config` with defaults for values that are missing, 0 or of the wrong type. */
export function settingsOf(config: Partial<CorvexSettings>): CorvexSettings {
  const isUsable = (name: keyof CorvexSettings) => {
    const value = config[name];
    return typeof value === typeof defaults[name] && (typeof value === "boolean" || Boolean(value));
  };
  const names = Object.keys(defaults) as (keyof CorvexSettings)[];
  const overrides = names.filter(isUsable).map((name) => [name, config[name]]);
  return { ...defaults, ...Object.fromEntries(overrides) };
}

/** Missing fields, and fields that are not strings, become empty strings. */
export function authenticatingDataOf(data: Partial<CorvexAuthenticatingData> = {}): CorvexAuthenticatingData {
  const text = (value: unknown) => (typeof value === "string" ? value : "");
  return {
    appId: text(data.appId),
    publicKey: text(data.publicKey),
    corVexUserId: text(data.corVexUserId),
    userCredentials: text(data.userCredentials),
    fullname: text(data.fullname),
    namespace: text(data.namespace),
  };
}
