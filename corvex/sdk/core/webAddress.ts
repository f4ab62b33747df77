const letter = "a-z\\u00a1-\\uffff";
const label = `[${letter}\\d](?:[${letter}\\d-]*[${letter}\\d])?`;
// Allows one more character at the end, such as the comma after a URL in a sentence.
const name = `(?:${label}\\.)+[${letter}]{2,}.?`;

const privateNetwork = "(?:10|127|169\\.254|192\\.168|172\\.(?:1[6-9]|2\\d|3[01]))\\.";
const first = "(?:22[0-3]|2[01]\\d|1\\d\\d|[1-9]\\d?)";
const middle = "(?:25[0-5]|2[0-4]\\d|1?\\d?\\d)";
const last = "(?:25[0-4]|2[0-4]\\d|1\\d\\d|[1-9]\\d?)";
const numbers = `(?!${privateNetwork})${first}(?:\\.${middle}){2}\\.${last}`;

const form = new RegExp(
  `^(?:(?:https?|ftp):)?//(?:\\S+@)?(?:${numbers}|${name})(?::\\d{2,5})?(?:[/?#]\\S*)?$`,
  "i",
);

/** Whether the whole text is a URL on the public web, not in a private network. */
export const isWebAddress = (text: string): boolean => form.test(text);
