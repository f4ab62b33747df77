/*
 * Builds the feed's SDK from the configuration and from the language and theme that the store
 * holds at creation. `Html` and the avatar addresses are supplied through the delegate.
 */
import { thumbnailUrl } from "../api/files";
import { buildUrl } from "../api/request";
import { Config } from "../Config";
import { TesselSdk } from "../libs/tessel/sdk/TesselSdk";
import type { AppStore } from "../store/createAppStore";
import { Html } from "./Html";

/** Creates the SDK for the intranet feed. It shows no posts until `setToken` identifies the agent. */
export function createTesselSdk(store: AppStore): TesselSdk {
  const { ROOT_URL: rootUrl, LOG_LEVEL: logLevel } = Config.TESSEL.CONFIG;
  return new TesselSdk({
    language: store.getState().appLanguage.current,
    theme: store.getState().appTheme.current,
    tesselConfigs: { rootUrl, logLevel },
    delegate: {
      Html,
      // For user 7, the path is made of "user", 7 and "avatar" under the API's root, and is then
      // turned into a thumbnail address of avatar size.
      getAvatar: (userId) =>
        thumbnailUrl(
          buildUrl(Config.API.ROOT_URL, ["user", userId, "avatar"]),
          Config.IMAGE_SIZES.USER_AVATAR,
        ),
    },
  });
}
