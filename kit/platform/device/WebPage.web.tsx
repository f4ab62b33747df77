import { useEffect, useEffectEvent } from "react";
import { StyleSheet } from "react-native";
import { isSafeLink, pageSchemes } from "./links";
import type { WebPageProps } from "./webPageTypes";

/** Renders a web page in a sandboxed frame, without access to the application. */
export function WebPage({ url, style, onLoadStart, onLoadEnd }: WebPageProps) {
  const onStarted = useEffectEvent(() => onLoadStart?.());
  // biome-ignore lint/correctness/useExhaustiveDependencies: each URL is a new load
  useEffect(() => onStarted(), [url]);

  if (!isSafeLink(url, pageSchemes) || !URL.canParse(url)) return null;
  // With `allow-same-origin`, a page of the application's own origin could leave the sandbox.
  const sandbox = new URL(url).origin === window.location.origin ? "" : " allow-same-origin";
  const { width = "100%", height = "100%", flex } = StyleSheet.flatten(style) ?? {};
  return (
    <iframe
      title={url}
      src={url}
      sandbox={`allow-scripts allow-forms allow-popups${sandbox}`}
      referrerPolicy="no-referrer"
      style={{ border: 0, flex: flex ?? undefined, width: width as string, height: height as string }}
      onLoad={onLoadEnd}
    />
  );
}
