import { isWebAddress } from "../../core/webAddress";

interface TextPart {
  /** An address that can be opened; otherwise plain words. */
  isUrl: boolean;
  content: string;
}

/** Cuts a text at its spaces into plain words and web addresses. */
export function extractText(text: string): TextPart[] {
  const parts: TextPart[] = [];
  const pieces = text.split(" ");
  pieces.forEach((piece, index) => {
    if (!piece) return;
    if (isWebAddress(piece)) {
      parts.push({ isUrl: true, content: piece });
      return;
    }
    const words = index < pieces.length - 1 ? `${piece} ` : piece;
    const last = parts.at(-1);
    if (last && !last.isUrl) last.content += words;
    else parts.push({ isUrl: false, content: words });
  });
  return parts;
}
