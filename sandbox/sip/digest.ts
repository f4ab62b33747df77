import { createHash, randomBytes } from "node:crypto";

const REALM = "kestrel-sandbox";
const md5 = (text: string) => createHash("md5").update(text).digest("hex");

/** Digest authentication with nonces that this server gave out. */
export class Digest {
  private readonly nonces = new Set<string>();

  challenge(): string {
    const nonce = randomBytes(16).toString("hex");
    this.nonces.add(nonce);
    return `Digest realm="${REALM}", nonce="${nonce}", algorithm=MD5, qop="auth"`;
  }

  /** Whether the header proves that its sender knows the user's password; a nonce is good for one proof. */
  accepts(authorization: string, method: string, user: string, password: string | undefined): boolean {
    const fields: Record<string, string> = {};
    for (const [, name = "", quoted, plain] of authorization.matchAll(/(\w+)=(?:"([^"]*)"|([^\s,]+))/g)) {
      fields[name.toLowerCase()] = quoted ?? plain ?? "";
    }
    const { nonce = "", nc, cnonce, uri, response, username } = fields;
    if (password === undefined || username !== user || !this.nonces.delete(nonce)) return false;
    const secret = md5(`${user}:${REALM}:${password}`);
    return response === md5(`${secret}:${nonce}:${nc}:${cnonce}:auth:${md5(`${method}:${uri}`)}`);
  }
}
