export type LinkScheme = "http:" | "https:" | "mailto:" | "tel:";

export const pageSchemes: readonly LinkScheme[] = ["http:", "https:"];
export const textSchemes: readonly LinkScheme[] = ["http:", "https:", "mailto:", "tel:"];

/** URLs are untrusted input from servers and contacts. Only those with the given schemes may be opened. */
export function isSafeLink(url: unknown, schemes: readonly LinkScheme[]): url is string {
  if (typeof url !== "string") return false;
  const scheme = /^\s*([a-z][a-z0-9+.-]*:)/i.exec(url)?.[1]?.toLowerCase();
  return schemes.some((allowed) => allowed === scheme);
}
