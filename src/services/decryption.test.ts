/*
 * Checks decryption against envelopes made by the sandbox's encryption functions, so both sides
 * must agree on key and format. A malformed SIP password must reject, whereas a contact falls back
 * to an empty number.
 */
import { encryptPhone, encryptSipPassword } from "../../sandbox/encryption";
import { decryptContactPhone, decryptSipPassword } from "./decryption";

const toBase64 = (text: string) => Buffer.from(text).toString("base64");

/**
 * Replaces the iteration count and keeps the ciphertext. The input was encrypted with count 0, so
 * -5 decrypts it only if both counts select the default.
 */
const withIterations = (envelope: string, iterations: number) =>
  toBase64(JSON.stringify({ ...JSON.parse(Buffer.from(envelope, "base64").toString()), iterations }));

test.each([
  ["positive", encryptSipPassword("Mật khẩu 1", 1200)],
  ["0 (use the default)", encryptSipPassword("Mật khẩu 1", 0)],
  ["negative (use the default)", withIterations(encryptSipPassword("Mật khẩu 1", 0), -5)],
])("decrypts a SIP password whose iteration count is %s", async (_, envelope) => {
  expect(await decryptSipPassword(envelope)).toBe("Mật khẩu 1");
});

test.each([
  ["not Base64", "%%%"],
  ["not JSON", toBase64("hello")],
  ["incomplete", toBase64('{"iterations":1}')],
])("rejects an encrypted SIP password that is %s", async (_, envelope) => {
  await expect(decryptSipPassword(envelope)).rejects.toThrow();
});

test("contacts get their decrypted phone number, or an empty one if it cannot be decrypted", () => {
  // The initial "x" shows that a failure clears the old number instead of keeping it.
  const phones = [{ phone_encrypted: encryptPhone("+84901234567") }, { phone_encrypted: "?" }, null].map(
    (data, id) => decryptContactPhone({ id, phone: "x", data }).phone,
  );
  expect(phones).toEqual(["+84901234567", "", ""]);
});
