import { Config } from "../Config";
import { HttpClient } from "./HttpClient";

interface DiagnosticEntry {
  /** What failed, or what was pressed. */
  type: string;
  /** What was sent. */
  data: unknown;
  /** What came back. */
  extra: unknown;
}

export const DiagnosticLog = {
  /** Nobody waits for the log, and a log that fails troubles nobody. */
  send(token: string, entry: DiagnosticEntry): void {
    HttpClient.post({ url: `${Config.API.ROOT_URL}/log`, token, data: entry }).catch(() => {});
  },
};
