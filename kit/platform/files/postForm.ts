/** Timeout in milliseconds for an upload without progress. */
const PROGRESS_TIMEOUT_MS = 60_000;

/** Uploads a form. There is no limit for the whole upload, only a timeout without progress. */
export const postForm = (url: string, headers: Record<string, string>, form: FormData) =>
  new Promise<string>((resolve, reject) => {
    const request = new XMLHttpRequest();
    request.open("POST", url);
    for (const [name, value] of Object.entries(headers)) {
      request.setRequestHeader(name, value);
    }
    let timeout: ReturnType<typeof setTimeout>;
    const restartTimeout = () => {
      clearTimeout(timeout);
      timeout = setTimeout(() => request.abort(), PROGRESS_TIMEOUT_MS);
    };
    const fail = () => {
      clearTimeout(timeout);
      reject(new TypeError("Network request failed"));
    };
    request.upload.onprogress = restartTimeout;
    request.onprogress = restartTimeout;
    request.onload = () => {
      clearTimeout(timeout);
      resolve(request.responseText);
    };
    request.onerror = fail;
    request.ontimeout = fail;
    request.onabort = fail;
    restartTimeout();
    request.send(form);
  });
