import { isFormFile } from "./formFile";
import { postForm } from "./postForm";
import type { SendForm } from "./sendFormTypes";

export const sendForm: SendForm = async (url, headers, fields) => {
  const form = new FormData();
  for (const [name, value] of Object.entries(fields)) {
    if (isFormFile(value)) {
      const content = await (await fetch(value.uri)).blob();
      form.append(name, new Blob([content], { type: value.type }), value.name);
    } else {
      form.append(name, String(value));
    }
  }
  return postForm(url, headers, form);
};
