import JSEncrypt from "jsencrypt";

/** RSA with PKCS #1 v1.5 padding, as Base64. Returns null if the key is invalid or too short for the text. */
export function encrypt(text: string, publicKey: string): string | null {
  const cipher = new JSEncrypt();
  cipher.setPublicKey(publicKey);
  return cipher.encrypt(text) || null;
}
