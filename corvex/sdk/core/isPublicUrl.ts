const letter = "a-z\\u00a1-\\uffff";
const label = `[${letter}\\d](?:[${letter}\\d-]*[${letter}\\d])?`;
// The last `.?` also accepts one extra character, such as the comma after a URL in a sentence.
const hostName = `(?:${label}\\.)+[${letter}]{2,}.?`;

const privateNetwork = "(?:10|127|169\\.254|192\\.168|172\\.(?:1[6-9]|2\\d|3[01]))\\.";
const firstByte = "(?:22[0-3]|2[01]\\d|1\\d\\d|[1-9]\\d?)";
const middleByte = "(?:25[0-5]|2[0-4]\\d|1?\\d?\\d)";
const lastByte = "(?:25[0-4]|2[0-4]\\d|1\\d\\d|[1-9]\\d?)";
const ipAddress = `(?!${privateNetwork})${firstByte}(?:\\.${middleByte}){2}\\.${lastByte}`;

const urlPattern = new RegExp(
  `^(?:(?:https?|ftp):)?//(?:\\S+@)?(?:${ipAddress}|${hostName})(?::\\d{2,5})?(?:[/?#]\\S*)?$`,
  "i",
);

/** Whether the whole text is a URL on the public web, not in a private network. */
export const isPublicUrl = (text: string): boolean => urlPattern.test(text);
