import type { CorvexAuthenticatingData } from "./records/users";

/** What the core can be told to do otherwise. Times are milliseconds. */
export interface CorvexSettings {
  /** Life of every request. */
  requestTimeout: number;
  intervalPingTime: number;
  autoReconnect: boolean;
  /** 0 means no limit. */
  autoReconnectLimitTries: number;
  /** Before each attempt. */
  autoReconnectIntervalTime: number;
}

const defaults: CorvexSettings = {
  requestTimeout: 60_000,
  intervalPingTime: 60_000,
  autoReconnect: false,
  autoReconnectLimitTries: 0,
  autoReconnectIntervalTime: 5000,
};

/** The defaults, with every value given that can be one: a truth value, or a number other than 0. */
export function settingsOf(config: Partial<CorvexSettings>): CorvexSettings {
  const isUsable = (name: keyof CorvexSettings) => {
    const value = config[name];
    return typeof value === typeof defaults[name] && (typeof value === "boolean" || Boolean(value));
  };
  const names = Object.keys(defaults) as (keyof CorvexSettings)[];
  const given = names.filter(isUsable).map((name) => [name, config[name]]);
  return { ...defaults, ...Object.fromEntries(given) };
}

/** Every field that is missing, or is no text, counts as empty. */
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
