// Each variable is written out, because Expo replaces only literal `process.env.EXPO_PUBLIC_…` expressions.

const orEmpty = (value: string | undefined) => value ?? "";

/** A URL that begins with "/" gets the origin of the page, so that a web build works on any host. */
function toUrl(value: string | undefined): string {
  const path = orEmpty(value).replace(/\/+$/, "");
  const isRelative = value?.startsWith("/") && typeof location !== "undefined";
  return isRelative ? location.origin + path : path;
}

/** If the setting is only a host name, adds https and the default port of the chat service. */
function toCorvexUrl(value: string | undefined): string {
  const isHostName = value && !/^\/|:\/\//.test(value);
  return isHostName ? `https://${value}:9199` : toUrl(value);
}

export const settings = {
  apiHost: toUrl(process.env.EXPO_PUBLIC_API_HOST),
  uploadHost: toUrl(process.env.EXPO_PUBLIC_UPLOAD_HOST),
  pagesHost: toUrl(process.env.EXPO_PUBLIC_PAGES_HOST),
  testHost: toUrl(process.env.EXPO_PUBLIC_TEST_HOST),
  speedTestHost: toUrl(process.env.EXPO_PUBLIC_SPEED_TEST_HOST),
  sipWebSocketUrl: toUrl(process.env.EXPO_PUBLIC_SIP_WEBSOCKET_URL).replace(/^http/, "ws"),
  /**
   * The URL from which browsers receive simulated push notifications and application updates. Only set for the sandbox,
   * otherwise empty.
   */
  eventsUrl: toUrl(process.env.EXPO_PUBLIC_EVENTS_URL),
  sharedKey: orEmpty(process.env.EXPO_PUBLIC_SHARED_KEY),
  corvexHost: toCorvexUrl(process.env.EXPO_PUBLIC_CORVEX_HOST),
  corvexAppId: orEmpty(process.env.EXPO_PUBLIC_CORVEX_APP_ID),
  corvexPublicKey: orEmpty(process.env.EXPO_PUBLIC_CORVEX_PUBLIC_KEY),
  /** The host for uploaded chat files and for stickers. */
  corvexFileHost: toUrl(process.env.EXPO_PUBLIC_CORVEX_FILE_HOST),
  corvexFileSalt: orEmpty(process.env.EXPO_PUBLIC_CORVEX_FILE_SALT),
  /** The URL of a map tile, with the placeholders {z}, {x} and {y}. */
  mapTiles: toUrl(process.env.EXPO_PUBLIC_MAP_TILES),
  /** A page that shows directions. The coordinates of the destination are added as the query parameter `daddr`. */
  mapsPage: orEmpty(process.env.EXPO_PUBLIC_MAPS_PAGE),
  feedHost: toUrl(process.env.EXPO_PUBLIC_FEED_HOST),
  /** The analytics service to which installations are reported; empty if there is none. */
  attributionHost: toUrl(process.env.EXPO_PUBLIC_ATTRIBUTION_HOST),
  attributionKey: orEmpty(process.env.EXPO_PUBLIC_ATTRIBUTION_KEY),
  appStoreId: orEmpty(process.env.EXPO_PUBLIC_APP_STORE_ID),
  uninstallProject: orEmpty(process.env.EXPO_PUBLIC_UNINSTALL_PROJECT),
};
