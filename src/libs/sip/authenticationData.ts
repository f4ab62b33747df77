/*
 * Turns the credentials in the options of an operation into the account record that the user agent
 * registers with. The rules describe how given values are checked, valid values are copied into a
 * stored object, and the record is built from that object and the defaults. The stored object is
 * changed in place, so a value from an earlier call stays until a valid one replaces it. An empty
 * text there means that no value was given yet.
 */
import { PjsipConstants } from "./PjsipConstants";
import { SipConstants, SipDefaults } from "./SipConstants";
import { SipDataChecker, type SipDataRule } from "./SipDataChecker";
import type { SipAccountRecord } from "./SipUserAgent";

const { DATA_TYPE_STRING, DATA_TYPE_OBJECT } = SipConstants.data;
const TRANSPORTS = [PjsipConstants.PJSIP_TRANSPORT_UDP, PjsipConstants.PJSIP_TRANSPORT_TCP];

interface SipPushData {
  appId?: string;
  voipToken?: string;
  imToken?: string;
}

export interface SipAuthenticationData {
  name: string;
  username: string;
  password: string;
  /** By default, the domain of the server. */
  domain?: string;
  transport?: "UDP" | "TCP";
  proxy?: string;
  push?: SipPushData;
}

/**
 * The transport is widened to a plain string, so that it can be empty until one is chosen.
 */
type StoredAuthenticationData = Required<
  Omit<SipAuthenticationData, "push" | "transport"> & { transport: string; push: Required<SipPushData> }
>;

/**
 * A function instead of a constant, because the stored object and its nested push object are
 * written to: each caller needs its own.
 */
export const emptyAuthenticationData = (): StoredAuthenticationData => ({
  name: "",
  username: "",
  password: "",
  domain: "",
  transport: "",
  proxy: "",
  push: { appId: "", voipToken: "", imToken: "" },
});

/** The validation rules for the credentials in the options of an operation. */
export function authenticationRules(data: Partial<SipAuthenticationData> | undefined): SipDataRule[] {
  // Without an object there are no rules, so the required name, username and password are not
  // demanded either.
  if (!SipDataChecker.isObject(data)) return [];
  // The given rule is spread last and can override the defaults, as "push" does with its data
  // type.
  const text = (name: keyof SipAuthenticationData, rule?: Partial<SipDataRule>) => ({
    name: `authenticationData.${name}`,
    dataType: DATA_TYPE_STRING,
    data: data[name],
    ...rule,
  });
  const pushText = (name: keyof SipPushData) => ({
    name: `authenticationData.push.${name}`,
    dataType: DATA_TYPE_STRING,
    data: data.push?.[name],
  });
  return [
    text("name", { required: true }),
    text("username", { required: true }),
    text("password", { required: true }),
    text("domain"),
    text("transport", { in: TRANSPORTS }),
    text("proxy"),
    text("push", { dataType: DATA_TYPE_OBJECT }),
    pushText("appId"),
    pushText("voipToken"),
    pushText("imToken"),
  ];
}

/** Stores the valid values. Missing and invalid ones leave the stored values unchanged. */
export function storeAuthenticationData(
  stored: StoredAuthenticationData,
  given: Partial<SipAuthenticationData>,
) {
  const isText = (value: unknown): value is string =>
    SipDataChecker.hasValue(value) && SipDataChecker.isString(value);
  for (const field of ["domain", "name", "username", "password", "proxy"] as const) {
    const value = given[field];
    if (isText(value)) stored[field] = value;
  }
  if (SipDataChecker.isIn(given.transport, TRANSPORTS)) stored.transport = given.transport ?? "";
  if (!SipDataChecker.isObject(given.push)) return;
  // Each token is stored separately: a push object with only a new voipToken keeps the stored
  // appId and imToken.
  for (const field of ["appId", "voipToken", "imToken"] as const) {
    const value = given.push[field];
    if (isText(value)) stored.push[field] = value;
  }
}

/**
 * Empty push values are left out of the Contact parameters: appId "a", no voipToken and imToken
 * "t" give ";app-id=a;pn-im-tok=t". JsSipAccount splits this text again at ";" and "=".
 */
export function accountRecord(stored: StoredAuthenticationData, defaultDomain: string): SipAccountRecord {
  const { appId, voipToken, imToken } = stored.push;
  const parameters = { "app-id": appId, "pn-voip-tok": voipToken, "pn-im-tok": imToken };
  return {
    domain: stored.domain || defaultDomain,
    name: stored.name,
    username: stored.username,
    password: stored.password,
    proxy: stored.proxy || SipDefaults.SIP.PROXY,
    transport: stored.transport || SipDefaults.SIP.TRANSPORT,
    regServer: SipDefaults.SIP.REQ_SERVER,
    regTimeout: SipDefaults.SIP.REQ_TIMEOUT,
    regHeaders: { "X-Custom-Header": "Value" },
    regContactParams: Object.entries(parameters)
      .map(([name, value]) => (value ? `;${name}=${value}` : ""))
      .join(""),
  };
}
