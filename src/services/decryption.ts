import { cbc } from "@noble/ciphers/aes.js";
import { pbkdf2Async } from "@noble/hashes/pbkdf2.js";
import { sha512 } from "@noble/hashes/sha2.js";
import { hexToBytes } from "@noble/hashes/utils.js";
import type { Contact } from "../api/records/contact";
import { Config } from "../Config";

// Import this module lazily: the encryption libraries are large, and the first screens do not need them.

interface SipPasswordEnvelope {
  ciphertext: string;
  salt: string;
  iv: string;
  iterations: number;
}

const toBytes = (binary: string) => Uint8Array.from(binary, (character) => character.charCodeAt(0));
const fromBase64 = (text: string) => toBytes(atob(text));
const decodeUtf8 = (bytes: Uint8Array) => new TextDecoder("utf-8", { fatal: true }).decode(bytes);

/** Rejects if the encrypted password is malformed, or was not encrypted with the shared key. */
export async function decryptSipPassword(password: string): Promise<string> {
  const { KEY, DEFAULT_ITERATIONS, METHOD_LENGTH } = Config.SIP.ENCRYPT;
  const envelope = JSON.parse(decodeUtf8(fromBase64(password))) as SipPasswordEnvelope;
  const key = await pbkdf2Async(sha512, KEY, hexToBytes(envelope.salt), {
    c: envelope.iterations > 0 ? envelope.iterations : DEFAULT_ITERATIONS,
    dkLen: METHOD_LENGTH / 8,
  });
  return decodeUtf8(cbc(key, hexToBytes(envelope.iv)).decrypt(fromBase64(envelope.ciphertext)));
}

function decryptPhone(text: string): string {
  const { KEY, IV, CIPHER_TEXT } = Config.CONTACT.ENCRYPT;
  const iv = fromBase64(text.slice(IV.START, IV.END)).subarray(0, 16);
  const cipherText = fromBase64(text.slice(CIPHER_TEXT.START, CIPHER_TEXT.END));
  return String.fromCharCode(...cbc(toBytes(KEY), iv).decrypt(cipherText));
}

/** The phone number is empty if it cannot be decrypted, so that one bad record does not fail the whole list. */
export function decryptContactPhone(contact: Contact): Contact {
  try {
    return { ...contact, phone: decryptPhone(String(contact.data?.phone_encrypted)) };
  } catch {
    return { ...contact, phone: "" };
  }
}
