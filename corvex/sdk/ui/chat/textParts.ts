import { isWebAddress } from "../../core/webAddress";

interface TextPart {
  /** An address that can be opened; otherwise plain words. */
  isUrl: boolean;
  content: string;
}

/** Cuts a text at its spaces and line breaks into plain words and web addresses. */
export function extractText(text: string): TextPart[] {
  const parts: TextPart[] = [];
  // Of several spaces one is left, and none at the beginning.
  const tidy = text.replace(/ +/g, " ").replace(/^ /, "");
  for (const piece of tidy.match(/\n|[^ \n]+ ?| /g) ?? []) {
    const word = piece.trimEnd();
    const last = parts.at(-1);
    if (isWebAddress(word)) parts.push({ isUrl: true, content: word });
    else if (last && !last.isUrl) last.content += piece;
    else parts.push({ isUrl: false, content: piece });
  }
  return parts;
}
