import { encryptPhone, encryptSipPassword } from "../../sandbox/encryption";
import { decryptContactPhone, decryptSipPassword } from "./decryption";

const write = (text: string) => Buffer.from(text).toString("base64");

const withCount = (envelope: string, iterations: number) =>
  write(JSON.stringify({ ...JSON.parse(Buffer.from(envelope, "base64").toString()), iterations }));

test.each([
  ["its own count", encryptSipPassword("Mật khẩu 1", 1200)],
  ["0 for the default", encryptSipPassword("Mật khẩu 1", 0)],
  ["less than 0 for the default", withCount(encryptSipPassword("Mật khẩu 1", 0), -5)],
])("an envelope may name %s", async (_, envelope) => {
  expect(await decryptSipPassword(envelope)).toBe("Mật khẩu 1");
});

test.each([
  ["no Base64", "%%%"],
  ["no JSON", write("hello")],
  ["incomplete", write('{"iterations":1}')],
])("rejects an envelope that is %s", async (_, envelope) => {
  await expect(decryptSipPassword(envelope)).rejects.toThrow();
});

test("numbers of a pool are decrypted, and one that cannot be read leaves the others alone", () => {
  const phones = [{ phone_encrypted: encryptPhone("+84901234567") }, { phone_encrypted: "?" }, null].map(
    (data, id) => decryptContactPhone({ id, phone: "x", data }).phone,
  );
  expect(phones).toEqual(["+84901234567", "", ""]);
});
