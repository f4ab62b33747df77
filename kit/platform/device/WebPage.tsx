import { WebView } from "react-native-webview";
import { isSafeLink, pageSchemes, textSchemes } from "./links";
import { openLink } from "./openLink";
import type { WebPageProps } from "./webPageTypes";

/** Returns true for links to web pages. Mail and telephone links open in other applications, all others are blocked. */
function shouldLoad({ url, isTopFrame }: { url: string; isTopFrame: boolean }): boolean {
  // On iPhones, this function also runs for the frames in a page, whose URLs may be `about:` or `data:`.
  if (isSafeLink(url, pageSchemes) || isTopFrame === false) return true;
  openLink(url, textSchemes);
  return false;
}

/** Renders a web page inside the application. */
export function WebPage({ url, style, onLoadStart, onLoadEnd }: WebPageProps) {
  if (!isSafeLink(url, pageSchemes)) return null;
  return (
    <WebView
      source={{ uri: url }}
      style={style}
      // Matches all URLs, so that `shouldLoad` checks each of them. The library opens URLs that do not match in other
      // applications, without this check.
      originWhitelist={["*"]}
      onShouldStartLoadWithRequest={shouldLoad}
      // The user has granted location, microphone and camera to the application, not to the pages in it.
      geolocationEnabled={false}
      mediaCapturePermissionGrantType="deny"
      onLoadStart={onLoadStart}
      onLoadEnd={onLoadEnd}
    />
  );
}
