import { cbc } from "@noble/ciphers/aes.js";
import type { Contact } from "../../../api/records/contact";
import { Config } from "../../../Config";

const toBytes = (binary: string) => Uint8Array.from(binary, (character) => character.charCodeAt(0));

function decrypt(text: string): string {
  const { KEY, IV, CIPHER_TEXT } = Config.CONTACT.ENCRYPT;
  const iv = toBytes(atob(text.slice(IV.START, IV.END))).subarray(0, 16);
  const cipherText = toBytes(atob(text.slice(CIPHER_TEXT.START, CIPHER_TEXT.END)));
  return String.fromCharCode(...cbc(toBytes(KEY), iv).decrypt(cipherText));
}

/** A contact whose number cannot be read is shown without one, and the others of its page all the same. */
export function decryptContactPhone(contact: Contact): Contact {
  try {
    return { ...contact, phone: decrypt(String(contact.data?.phone_encrypted)) };
  } catch {
    return { ...contact, phone: "" };
  }
}
