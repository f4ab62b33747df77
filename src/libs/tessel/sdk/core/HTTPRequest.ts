import { sendForm } from "kit/platform/files/sendForm";
import { withTimeout } from "kit/sdk/timeout";
import { Validator } from "./Validator";

interface Request {
  url: string;
  /** Fields without a value are not sent. */
  data: Record<string, unknown>;
}

const GET_TIMEOUT_MS = 60_000;

const fieldsOf = ({ data }: Request) =>
  Object.entries(data).filter(([, value]) => !Validator.isNoValue(value));

/** Both methods resolve with the parsed JSON of the response, whatever its HTTP status. */
export const HTTPRequest = {
  get(request: Request): Promise<unknown> {
    const query = fieldsOf(request).map(([name, value]) => `${name}=${encodeURIComponent(String(value))}`);
    const result = fetch(`${request.url}?${query.join("&")}`).then((response) => response.json());
    return withTimeout(result, GET_TIMEOUT_MS, () => {
      throw new Error("The service did not respond in time");
    });
  },

  /** Times out only if there is no progress, because uploading pictures may take long. */
  async post(request: Request): Promise<unknown> {
    const fields = fieldsOf(request).map(([name, value]) =>
      Array.isArray(value) ? [`${name}[]`, value] : [name, String(value)],
    );
    return JSON.parse(await sendForm(request.url, {}, Object.fromEntries(fields)));
  },
};
