/*
 * Builds the chat-and-call client from the host names in `settings` and the timing, reconnect and
 * log values in `Config.CORVEX`, and hands it the platform's device and phone objects. Each call
 * constructs another client, so the caller must keep the instance to share it.
 */
import { CorvexCore } from "corvex/sdk/core/CorvexCore";
import { device } from "corvex/sdk/core/device/device";
import { phoneInUse } from "kit/platform/call/phoneInUse";
import { Config } from "../Config";
import { settings } from "../settings";

/** The application's one client of the chat-and-call service, not yet connected. */
export function createCorvexCore(): CorvexCore {
  const { CONFIG } = Config.CORVEX;
  return new CorvexCore({
    address: settings.corvexHost,
    device,
    phone: phoneInUse,
    fileHost: settings.corvexFileHost,
    requestTimeout: CONFIG.REQUEST_TIMEOUT,
    intervalPingTime: CONFIG.INTERNAL_PING_TIME,
    autoReconnect: CONFIG.AUTO_RECONNECT,
    autoReconnectLimitTries: CONFIG.AUTO_RECONNECT_LIMIT_TRIES,
    autoReconnectIntervalTime: CONFIG.AUTO_RECONNECT_INTERVAL_TIME,
    logLevel: CONFIG.LOG_LEVEL,
  });
}
