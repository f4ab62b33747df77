import { postForm } from "./postForm";
import type { SendForm } from "./sendFormTypes";

/** A phone reads files straight from their address while it sends them: no video is held in memory. */
export const sendForm: SendForm = (url, headers, fields) => {
  const form = new FormData();
  for (const [name, value] of Object.entries(fields)) {
    for (const one of [value].flat()) form.append(name, one as Blob);
  }
  return postForm(url, headers, form);
};
