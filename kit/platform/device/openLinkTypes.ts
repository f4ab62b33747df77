import type { LinkScheme } from "./links";

/** Opens an address outside the application; answers false when it is none that may or can be opened. */
export type OpenLink = (url: string, schemes?: readonly LinkScheme[]) => Promise<boolean>;
