import { WebView } from "react-native-webview";
import { isSafeLink, pageSchemes, textSchemes } from "./links";
import { openLink } from "./openLink";
import type { WebPageProps } from "./webPageTypes";

/** The page goes where its links lead. Mail and calls open outside, and no other application does. */
function follow({ url, isTopFrame }: { url: string; isTopFrame: boolean }): boolean {
  // Only iPhones ask about the frames of a page, which may be empty or hold data.
  if (isSafeLink(url, pageSchemes) || isTopFrame === false) return true;
  openLink(url, textSchemes);
  return false;
}

/** A page of the web inside the application. */
export function WebPage({ url, style, onLoadStart, onLoadEnd }: WebPageProps) {
  if (!isSafeLink(url, pageSchemes)) return null;
  return (
    <WebView
      source={{ uri: url }}
      style={style}
      // Whatever is not listed here would be handed to other applications unchecked.
      originWhitelist={["*"]}
      onShouldStartLoadWithRequest={follow}
      // The agent has allowed place, microphone and camera to the application, not to whatever it shows.
      geolocationEnabled={false}
      mediaCapturePermissionGrantType="deny"
      onLoadStart={onLoadStart}
      onLoadEnd={onLoadEnd}
    />
  );
}
