import { WebView } from "react-native-webview";
import { isSafeLink, pageSchemes } from "./links";
import type { WebPageProps } from "./webPageTypes";

/** A page of the web inside the application; it opens http and https only. */
export function WebPage({ url, style, onLoadStart, onLoadEnd }: WebPageProps) {
  if (!isSafeLink(url, pageSchemes)) return null;
  return (
    <WebView
      source={{ uri: url }}
      style={style}
      originWhitelist={["http://*", "https://*"]}
      onLoadStart={onLoadStart}
      onLoadEnd={onLoadEnd}
    />
  );
}
