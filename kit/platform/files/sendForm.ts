import { postForm } from "./postForm";
import type { SendForm } from "./sendFormTypes";

/** Phones read each file from its URI during the upload, so that large videos are not loaded into memory. */
export const sendForm: SendForm = (url, headers, fields) => {
  const form = new FormData();
  for (const [name, value] of Object.entries(fields)) {
    for (const one of [value].flat()) form.append(name, one as Blob);
  }
  return postForm(url, headers, form);
};
