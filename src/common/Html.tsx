import { lazyComponent } from "kit/layers/lazyComponent";
import { useTexts } from "../languages/useTexts";
import { MiddleBlock } from "./MiddleBlock";

const Placeholder = () => <MiddleBlock text={useTexts().LOADING_TEXT} />;

/**
 * Renders HTML from a server as native components: scripts do not run, and links open outside the application.
 * Lazy-loaded, because the renderer is large and the first screens do not need it.
 */
export const Html = lazyComponent(async () => (await import("./HtmlContent")).HtmlContent, Placeholder);
