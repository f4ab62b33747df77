/*
 * Assembles the chat and call SDK from the configuration, the settings and the store. The language
 * and the theme are read once, at creation, while the member search reads the store again on each
 * call.
 */
import { CorvexCore } from "corvex/sdk/core/CorvexCore";
import { device } from "corvex/sdk/core/device/device";
import { CorvexSdk } from "corvex/sdk/ui/CorvexSdk";
import { callLock } from "kit/platform/call/callLock";
import { getChatUsers } from "../api/users";
import { Config } from "../Config";
import { DomainConstants } from "../constants/DomainConstants";
import { settings } from "../settings";
import type { AppStore } from "../store/createAppStore";
import { ThemeStyles } from "../themes/ThemeStyles";

/**
 * Passes in the same `callLock` that `SipCoreProvider` checks, so that a telephone call coming in
 * during a chat call can be declined.
 */
function createCorvexCore(): CorvexCore {
  const { CONFIG } = Config.CORVEX;
  return new CorvexCore({
    address: settings.corvexHost,
    device,
    callLock,
    fileHost: settings.corvexFileHost,
    requestTimeout: CONFIG.REQUEST_TIMEOUT,
    intervalPingTime: CONFIG.INTERNAL_PING_TIME,
    autoReconnect: CONFIG.AUTO_RECONNECT,
    autoReconnectLimitTries: CONFIG.AUTO_RECONNECT_LIMIT_TRIES,
    autoReconnectIntervalTime: CONFIG.AUTO_RECONNECT_INTERVAL_TIME,
    logLevel: CONFIG.LOG_LEVEL,
  });
}

/** Creates the SDK for chats and calls. Its client, `CorvexCore`, is not connected yet. */
export function createCorvexSdk(store: AppStore): CorvexSdk {
  const { appLanguage, appTheme } = store.getState();
  const theme = ThemeStyles[appTheme.current];
  return new CorvexSdk({
    CorvexCore: createCorvexCore(),
    fileHost: settings.corvexFileHost,
    fileSalt: settings.corvexFileSalt,
    mapTiles: settings.mapTiles,
    mapsPage: settings.mapsPage,
    defaultLayout: {
      screenStyle: theme.CORVEX_SDK_SCREEN_STYLE,
      statusbarStyle: theme.CORVEX_SDK_STATUSBAR_STYLE,
    },
    languageCode: appLanguage.current,
    themeName: appTheme.current,
    getInitialMembers: async ({ searchText }) => {
      // Read at the time of the search, so a login after the creation of the SDK is taken into
      // account. Without login data the token is "".
      const { token = "" } = store.getState().appAuthenticatedData.current ?? {};
      const { users } = await getChatUsers(token, searchText);
      // The SDK gets prefixed ids rather than the bare `uid`: 42 becomes the prefix followed by
      // 42.
      return users.data.map(({ uid }) => `${DomainConstants.CORVEX_CXUSERID_PREFIX_TELESALE}${uid}`);
    },
  });
}
