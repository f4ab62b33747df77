import { isSafeLink, pageSchemes } from "./links";
import type { OpenLink } from "./openLinkTypes";

/** Web pages open in a new tab. The browser passes `mailto:` and `tel:` links to the system. */
export const openLink: OpenLink = async (url, schemes = pageSchemes) => {
  if (!isSafeLink(url, schemes)) return false;
  const isPage = /^https?:/i.test(url.trim());
  window.open(url, isPage ? "_blank" : "_self", "noopener,noreferrer");
  return true;
};
