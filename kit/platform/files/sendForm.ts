import type { SendForm } from "./sendFormTypes";

/**
 * A phone reads files straight from their address while it sends them; `fetch` would hold a whole video in
 * memory.
 */
export const sendForm: SendForm = (url, headers, fields) =>
  new Promise((resolve, reject) => {
    const form = new FormData();
    for (const [name, value] of Object.entries(fields)) {
      form.append(name, value as Blob);
    }
    const request = new XMLHttpRequest();
    request.open("POST", url);
    for (const [name, value] of Object.entries(headers)) {
      request.setRequestHeader(name, value);
    }
    const fail = () => reject(new TypeError("Network request failed"));
    request.onload = () => resolve(request.responseText);
    request.onerror = fail;
    request.ontimeout = fail;
    request.onabort = fail;
    request.send(form);
  });
