import JSEncrypt from "jsencrypt";

/** RSA with the padding of PKCS #1 v1.5, as Base64; null when the key cannot be read or is too short for the text. */
export function encrypt(text: string, publicKey: string): string | null {
  const cipher = new JSEncrypt();
  cipher.setPublicKey(publicKey);
  return cipher.encrypt(text) || null;
}
