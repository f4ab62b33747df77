// Expo replaces only literal `process.env.EXPO_PUBLIC_…` expressions, so each stands here in full.

const text = (value: string | undefined) => value ?? "";

/** An address that begins with "/" lies on the origin of the page, so that a build can be served anywhere. */
function address(value: string | undefined): string {
  const path = text(value).replace(/\/+$/, "");
  const isOnPage = value?.startsWith("/") && typeof location !== "undefined";
  return isOnPage ? location.origin + path : path;
}

/** The chat service has a port of its own, which a bare host name stands for too. */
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
  /** Where browsers hear of notices and updates; empty outside the sandbox. */
  eventsUrl: address(process.env.EXPO_PUBLIC_EVENTS_URL),
  sharedKey: text(process.env.EXPO_PUBLIC_SHARED_KEY),
  corvexHost: corvexAddress(process.env.EXPO_PUBLIC_CORVEX_HOST),
  corvexAppId: text(process.env.EXPO_PUBLIC_CORVEX_APP_ID),
  corvexPublicKey: text(process.env.EXPO_PUBLIC_CORVEX_PUBLIC_KEY),
  /** Where files of chats are uploaded to and stickers come from. */
  corvexFileHost: address(process.env.EXPO_PUBLIC_CORVEX_FILE_HOST),
  corvexFileSalt: text(process.env.EXPO_PUBLIC_CORVEX_FILE_SALT),
  /** With {z}, {x} and {y} in the place of a tile's numbers. */
  mapTiles: address(process.env.EXPO_PUBLIC_MAP_TILES),
  /** Shows the way to a place, whose coordinates it takes as `daddr`. */
  mapsPage: text(process.env.EXPO_PUBLIC_MAPS_PAGE),
  feedHost: address(process.env.EXPO_PUBLIC_FEED_HOST),
  /** Where installations are reported; empty where nobody counts them. */
  attributionHost: address(process.env.EXPO_PUBLIC_ATTRIBUTION_HOST),
  attributionKey: text(process.env.EXPO_PUBLIC_ATTRIBUTION_KEY),
  appStoreId: text(process.env.EXPO_PUBLIC_APP_STORE_ID),
  uninstallProject: text(process.env.EXPO_PUBLIC_UNINSTALL_PROJECT),
};
