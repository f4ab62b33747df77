import type { LinkScheme } from "./links";

/** Opens a URL outside the application. Resolves with false if its scheme is not allowed or opening it fails. */
export type OpenLink = (url: string, schemes?: readonly LinkScheme[]) => Promise<boolean>;
