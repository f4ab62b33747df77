/** Timeout in milliseconds for an upload without progress. */
const longestSilence = 60_000;

/** Uploads a form. There is no limit for the whole upload, only a timeout without progress. */
export const postForm = (url: string, headers: Record<string, string>, form: FormData) =>
  new Promise<string>((resolve, reject) => {
    const request = new XMLHttpRequest();
    request.open("POST", url);
    for (const [name, value] of Object.entries(headers)) {
      request.setRequestHeader(name, value);
    }
    let silence: ReturnType<typeof setTimeout>;
    const goOn = () => {
      clearTimeout(silence);
      silence = setTimeout(() => request.abort(), longestSilence);
    };
    const fail = () => {
      clearTimeout(silence);
      reject(new TypeError("Network request failed"));
    };
    request.upload.onprogress = goOn;
    request.onprogress = goOn;
    request.onload = () => {
      clearTimeout(silence);
      resolve(request.responseText);
    };
    request.onerror = fail;
    request.ontimeout = fail;
    request.onabort = fail;
    goOn();
    request.send(form);
  });
