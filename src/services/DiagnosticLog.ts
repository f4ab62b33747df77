import { Config } from "../Config";
import { HttpClient } from "./HttpClient";

interface DiagnosticEntry {
  /** The name or URL of the failed request, or the name of a user action. */
  type: string;
  /** The data of the request, or the item that was pressed. */
  data: unknown;
  /** The server's response, or details of the pressed item. */
  extra: unknown;
}

export const DiagnosticLog = {
  /** Sends the entry in the background. Errors are ignored. */
  send(token: string, entry: DiagnosticEntry): void {
    HttpClient.post({ url: `${Config.API.ROOT_URL}/log`, token, data: entry }).catch(() => {});
  },
};
