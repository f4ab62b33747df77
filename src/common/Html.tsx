import { onDemand } from "kit/layers/onDemand";

/**
 * Draws a server's HTML as components: nothing in it runs, and its links open outside. The renderer is large,
 * and the first screens show no HTML.
 */
export const Html = onDemand(async () => (await import("./HtmlContent")).HtmlContent);
