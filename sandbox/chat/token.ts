import { constants, privateDecrypt } from "node:crypto";
import { readFileSync } from "node:fs";
import { join } from "node:path";

const privateKey = readFileSync(join(__dirname, "privateKey.pem"), "utf8");

/**
 * Decrypts a token that was encrypted with the public key in `.env`. Node no longer removes PKCS #1 v1.5 padding,
 * so this function does. The format is: two bytes, random bytes other than zero, a zero, the text.
 */
function decrypt(token: string): string {
  const block = privateDecrypt(
    { key: privateKey, padding: constants.RSA_NO_PADDING },
    Buffer.from(token, "base64"),
  );
  const paddingEnd = block.indexOf(0, 2);
  if (block[0] !== 0 || block[1] !== 2 || paddingEnd < 10) {
    throw new Error("The token has no padding");
  }
  return block.subarray(paddingEnd + 1).toString("utf8");
}

interface Token {
  corVexUserID: string;
  userCredentials?: string;
}

/** Returns the content of a token, or null if the token is invalid or was encrypted with another key. */
export function readToken(token: unknown): Token | null {
  try {
    const content = JSON.parse(decrypt(String(token)));
    return typeof content.corVexUserID === "string" && content.corVexUserID ? content : null;
  } catch {
    return null;
  }
}
