import { isSafeLink, pageSchemes } from "./links";
import type { OpenLink } from "./openLinkTypes";

/** Pages open in a tab of their own; "mailto" and "tel" are handed to the system from this one. */
export const openLink: OpenLink = async (url, schemes = pageSchemes) => {
  if (!isSafeLink(url, schemes)) return false;
  const isPage = /^https?:/i.test(url.trim());
  window.open(url, isPage ? "_blank" : "_self", "noopener,noreferrer");
  return true;
};
