/*
 * Decrypts a SIP password from a base64 JSON envelope: PBKDF2 with SHA-512 derives the key from
 * the shared key and the envelope's salt, and AES-CBC then decrypts the ciphertext.
 */
import { cbc } from "@noble/ciphers/aes.js";
import { pbkdf2Async } from "@noble/hashes/pbkdf2.js";
import { sha512 } from "@noble/hashes/sha2.js";
import { hexToBytes } from "@noble/hashes/utils.js";
import { Config } from "../../Config";

interface SipPasswordEnvelope {
  ciphertext: string;
  salt: string;
  iv: string;
  iterations: number;
}

const fromBase64 = (text: string) => Uint8Array.from(atob(text), (character) => character.charCodeAt(0));
/**
 * With `fatal`, bytes that are not valid UTF-8 throw instead of becoming replacement characters.
 */
const toText = (bytes: Uint8Array) => new TextDecoder("utf-8", { fatal: true }).decode(bytes);

/** Rejects when the text is no envelope or was not encrypted with the shared key. */
export async function decryptSipPassword(password: string): Promise<string> {
  const { KEY, DEFAULT_ITERATIONS, METHOD_LENGTH } = Config.SIP.ENCRYPT;
  const envelope = JSON.parse(toText(fromBase64(password))) as SipPasswordEnvelope;
  // A missing, zero or negative iteration count falls back to the default. `dkLen` is in bytes, so
  // a `METHOD_LENGTH` of 256 would give 32.
  const key = await pbkdf2Async(sha512, KEY, hexToBytes(envelope.salt), {
    c: envelope.iterations > 0 ? envelope.iterations : DEFAULT_ITERATIONS,
    dkLen: METHOD_LENGTH / 8,
  });
  return toText(cbc(key, hexToBytes(envelope.iv)).decrypt(fromBase64(envelope.ciphertext)));
}
