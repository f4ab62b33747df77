const domainLabel = "[a-z\\d](?:[a-z\\d-]{0,61}[a-z\\d])?";
const email = new RegExp(`^[a-z\\d.!#$%&'*+/=?^_\`{|}~-]+@${domainLabel}(?:\\.${domainLabel})*$`, "i");

const phoneNumber = /^\+?\d+$/;

const publicAddress =
  "(?!10\\.|127\\.|169\\.254\\.|192\\.168\\.|172\\.(?:1[6-9]|2\\d|3[01])\\.)" +
  "(?:[1-9]\\d?|1\\d\\d|2[01]\\d|22[0-3])" +
  "(?:\\.(?:1?\\d{1,2}|2[0-4]\\d|25[0-5])){2}" +
  "\\.(?:[1-9]\\d?|1\\d\\d|2[0-4]\\d|25[0-4])";
const letter = "a-z\\u00a1-\\uffff";
const hostLabel = `[${letter}\\d]+(?:-+[${letter}\\d]+)*`;
const hostName = `${hostLabel}(?:\\.${hostLabel})*\\.[${letter}]{2,}.?`;
const url = new RegExp(
  `^(?:(?:https?|ftp):)?//(?:\\S+@)?(?:${publicAddress}|${hostName})(?::\\d{2,5})?(?:[/?#]\\S*)?$`,
  "i",
);

const isNonEmptyString = (value: unknown): value is string => typeof value === "string" && value !== "";

/** Every check returns false for empty strings and for values that are not strings. */
export const ValidationHelper = {
  checkEmail: (value: unknown): boolean => isNonEmptyString(value) && email.test(value),
  checkNumber: (value: unknown): boolean => isNonEmptyString(value) && !Number.isNaN(Number(value)),
  checkPhoneNumber: (value: unknown): boolean => isNonEmptyString(value) && phoneNumber.test(value),
  checkUrl: (value: unknown): boolean => isNonEmptyString(value) && url.test(value),
};
