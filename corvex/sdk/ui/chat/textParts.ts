import { isPublicUrl } from "../../core/isPublicUrl";

interface TextPart {
  /** Whether `content` is a URL that can be opened. */
  isUrl: boolean;
  content: string;
}

/** Splits a text into plain text and URLs. */
export function extractText(text: string): TextPart[] {
  const parts: TextPart[] = [];
  // Collapses repeated spaces and removes those at the beginning.
  const normalizedText = text.replace(/ +/g, " ").replace(/^ /, "");
  for (const piece of normalizedText.match(/\n|[^ \n]+ ?| /g) ?? []) {
    const word = piece.trimEnd();
    const last = parts.at(-1);
    if (isPublicUrl(word)) parts.push({ isUrl: true, content: word });
    else if (last && !last.isUrl) last.content += piece;
    else parts.push({ isUrl: false, content: piece });
  }
  return parts;
}
