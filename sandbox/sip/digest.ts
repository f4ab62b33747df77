import { createHash, randomBytes } from "node:crypto";

const md5 = (text: string) => createHash("md5").update(text).digest("hex");

/** HTTP digest authentication, as SIP uses it. */
export class Digest {
  /** The nonces that were sent to clients and not used yet, each with its realm. */
  private readonly nonces = new Map<string, string>();

  challenge(realm: string): string {
    const nonce = randomBytes(16).toString("hex");
    this.nonces.set(nonce, realm);
    return `Digest realm="${realm}", nonce="${nonce}", algorithm=MD5, qop="auth"`;
  }

  /** Whether an authorization header fits the user's password. Every nonce is accepted only once. */
  accepts(authorization: string, method: string, user: string, password: string | undefined): boolean {
    const fields: Record<string, string> = {};
    for (const [, name = "", quoted, plain] of authorization.matchAll(/(\w+)=(?:"([^"]*)"|([^\s,]+))/g)) {
      fields[name.toLowerCase()] = quoted ?? plain ?? "";
    }
    const { nonce = "", nc, cnonce, uri, response, username } = fields;
    const realm = this.nonces.get(nonce);
    this.nonces.delete(nonce);
    if (password === undefined || username !== user || realm === undefined) return false;
    const secret = md5(`${user}:${realm}:${password}`);
    return response === md5(`${secret}:${nonce}:${nc}:${cnonce}:auth:${md5(`${method}:${uri}`)}`);
  }
}
