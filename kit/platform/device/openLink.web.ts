import { isSafeLink, type LinkScheme, pageSchemes } from "./links";

/** Pages open in a tab of their own; "mailto" and "tel" are handed to the system from this one. */
export async function openLink(url: string, schemes: readonly LinkScheme[] = pageSchemes): Promise<boolean> {
  if (!isSafeLink(url, schemes)) return false;
  const isPage = /^https?:/i.test(url.trim());
  window.open(url, isPage ? "_blank" : "_self", "noopener,noreferrer");
  return true;
}
