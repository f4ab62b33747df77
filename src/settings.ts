// Each variable is written out, because Expo replaces only literal `process.env.EXPO_PUBLIC_…` expressions.

const text = (value: string | undefined) => value ?? "";

/** A URL that begins with "/" gets the origin of the page, so that a web build works on any host. */
function address(value: string | undefined): string {
  const path = text(value).replace(/\/+$/, "");
  const isOnPage = value?.startsWith("/") && typeof location !== "undefined";
  return isOnPage ? location.origin + path : path;
}

/** If the setting is only a host name, adds https and the default port of the chat service. */
function corvexAddress(value: string | undefined): string {
  const isHostName = value && !/^\/|:\/\//.test(value);
  return isHostName ? `https://${value}:9199` : address(value);
}

export const settings = {
  apiHost: address(process.env.EXPO_PUBLIC_API_HOST),
  uploadHost: address(process.env.EXPO_PUBLIC_UPLOAD_HOST),
  pagesHost: address(process.env.EXPO_PUBLIC_PAGES_HOST),
  testHost: address(process.env.EXPO_PUBLIC_TEST_HOST),
  speedTestHost: address(process.env.EXPO_PUBLIC_SPEED_TEST_HOST),
  sipWebSocketUrl: address(process.env.EXPO_PUBLIC_SIP_WEBSOCKET_URL).replace(/^http/, "ws"),
  /** The URL from which browsers get notifications and updates. Only set for the sandbox, otherwise empty. */
  eventsUrl: address(process.env.EXPO_PUBLIC_EVENTS_URL),
  sharedKey: text(process.env.EXPO_PUBLIC_SHARED_KEY),
  corvexHost: corvexAddress(process.env.EXPO_PUBLIC_CORVEX_HOST),
  corvexAppId: text(process.env.EXPO_PUBLIC_CORVEX_APP_ID),
  corvexPublicKey: text(process.env.EXPO_PUBLIC_CORVEX_PUBLIC_KEY),
  /** The host for uploaded chat files and for stickers. */
  corvexFileHost: address(process.env.EXPO_PUBLIC_CORVEX_FILE_HOST),
  corvexFileSalt: text(process.env.EXPO_PUBLIC_CORVEX_FILE_SALT),
  /** The URL of a map tile, with the placeholders {z}, {x} and {y}. */
  mapTiles: address(process.env.EXPO_PUBLIC_MAP_TILES),
  /** A page that shows directions. The coordinates of the destination are added as the query parameter `daddr`. */
  mapsPage: text(process.env.EXPO_PUBLIC_MAPS_PAGE),
  feedHost: address(process.env.EXPO_PUBLIC_FEED_HOST),
  /** The analytics service to which installations are reported; empty if there is none. */
  attributionHost: address(process.env.EXPO_PUBLIC_ATTRIBUTION_HOST),
  attributionKey: text(process.env.EXPO_PUBLIC_ATTRIBUTION_KEY),
  appStoreId: text(process.env.EXPO_PUBLIC_APP_STORE_ID),
  uninstallProject: text(process.env.EXPO_PUBLIC_UNINSTALL_PROJECT),
};
