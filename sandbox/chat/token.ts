import { constants, privateDecrypt } from "node:crypto";
import { readFileSync } from "node:fs";
import { join } from "node:path";

const key = readFileSync(join(__dirname, "privateKey.pem"), "utf8");

/**
 * The text of a token that was encrypted with the public key in `.env`. Node no longer takes the padding of
 * PKCS #1 v1.5 off, so it is read by hand: two bytes, random bytes other than zero, a zero, the text.
 */
function decrypt(token: string): string {
  const block = privateDecrypt({ key, padding: constants.RSA_NO_PADDING }, Buffer.from(token, "base64"));
  const end = block.indexOf(0, 2);
  if (block[0] !== 0 || block[1] !== 2 || end < 10) {
    throw new Error("The token has no padding");
  }
  return block.subarray(end + 1).toString("utf8");
}

/** The user name that a token proves, or null for a token that nobody with the right key has made. */
export function readToken(token: unknown): string | null {
  try {
    const { corVexUserID } = JSON.parse(decrypt(String(token)));
    return typeof corVexUserID === "string" && corVexUserID ? corVexUserID : null;
  } catch {
    return null;
  }
}
