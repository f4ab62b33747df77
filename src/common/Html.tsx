import { loadCode } from "kit/sdk/loadCode";
import { lazy, Suspense } from "react";
import type { HtmlProps } from "./HtmlContent";

// The renderer is large, and the first screens show no HTML.
const HtmlContent = lazy(() => loadCode(() => import("./HtmlContent")));

/** Draws a server's HTML as components: nothing in it runs, and its links open outside. */
export const Html = (props: HtmlProps) => (
  <Suspense fallback={null}>
    <HtmlContent {...props} />
  </Suspense>
);
