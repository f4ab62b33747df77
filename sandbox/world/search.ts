const normalizeText = (text: string) =>
  text.toLowerCase().normalize("NFD").replace(/\p{M}/gu, "").replaceAll("đ", "d");

/** Whether one of the texts contains the keyword. Ignores case and accents. */
export function matches(keyword: string, ...texts: (string | null | undefined)[]): boolean {
  const normalizedKeyword = normalizeText(keyword.trim());
  return texts.some((text) => normalizeText(text ?? "").includes(normalizedKeyword));
}
