import { createCipheriv, pbkdf2Sync, randomBytes } from "node:crypto";
import { readSetting } from "./readSetting";

const keyName = "EXPO_PUBLIC_SHARED_KEY";

function readSharedKey(): string {
  const key = readSetting(keyName);
  if (key.length !== 16) {
    throw new Error(`${keyName} must have 16 characters`);
  }
  return key;
}

export const sharedKey = readSharedKey();

/**
 * Encrypts a SIP password for the application. `iterations` is the number of PBKDF2 iterations. With 0, the
 * application uses its default of 999.
 */
export function encryptSipPassword(password: string, iterations = 0): string {
  const salt = randomBytes(32);
  const iv = randomBytes(16);
  const key = pbkdf2Sync(sharedKey, salt, iterations || 999, 32, "sha512");
  const cipher = createCipheriv("aes-256-cbc", key, iv);
  const ciphertext = cipher.update(password, "utf8", "base64") + cipher.final("base64");
  const envelope = { ciphertext, salt: salt.toString("hex"), iv: iv.toString("hex"), iterations };
  return Buffer.from(JSON.stringify(envelope)).toString("base64");
}

/** Encrypts a phone number. Returns Base64 of the initialisation vector, 32 random bytes and the ciphertext. */
export function encryptPhone(phone: string): string {
  const ivAndPadding = randomBytes(24);
  const cipher = createCipheriv(
    "aes-128-cbc",
    Buffer.from(sharedKey, "latin1"),
    ivAndPadding.subarray(0, 16),
  );
  const ciphertext = cipher.update(phone, "latin1", "base64") + cipher.final("base64");
  return ivAndPadding.toString("base64") + randomBytes(24).toString("base64") + ciphertext;
}
