import { onDemand } from "kit/layers/onDemand";
import { useTexts } from "../languages/useTexts";
import { MiddleBlock } from "./MiddleBlock";

const Waiting = () => <MiddleBlock text={useTexts().LOADING_TEXT} />;

/**
 * Draws a server's HTML as components: nothing in it runs, and its links open outside. The renderer is large,
 * and the first screens show no HTML.
 */
export const Html = onDemand(async () => (await import("./HtmlContent")).HtmlContent, Waiting);
