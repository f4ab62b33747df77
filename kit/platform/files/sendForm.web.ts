/*
 * Fetches each file from its URI, one after the other, since forms in browsers need its content as
 * a blob, and then posts all fields in their order.
 */
import { isFormFile } from "./formFile";
import { postForm } from "./postForm";
import type { SendForm } from "./sendFormTypes";

export const sendForm: SendForm = async (url, headers, fields) => {
  const form = new FormData();
  const values = Object.entries(fields).flatMap(([name, value]) =>
    [value].flat().map((one) => [name, one] as const),
  );
  for (const [name, value] of values) {
    if (isFormFile(value)) {
      const content = await (await fetch(value.uri)).blob();
      form.append(name, new Blob([content], { type: value.type }), value.name);
    } else {
      form.append(name, String(value));
    }
  }
  return postForm(url, headers, form);
};
