import { Logger } from "kit/sdk/Logger";
import { SipConstants } from "./SipConstants";

const { LOG_PREFIX, LOG_LEVEL_ERROR, LOG_LEVEL_INFO, LOG_LEVEL_DEBUG } = SipConstants.log;

// `regContactParams` contains the push tokens.
const secrets = ["password", "voipToken", "imToken", "regContactParams"];

/** Logs each message twice: alone, and at the debug level with its payload. */
export class SipLogger extends Logger {
  constructor() {
    super({ prefix: LOG_PREFIX, secrets });
  }

  info(message: string, payload: object): void {
    this.log(LOG_LEVEL_INFO, { message });
    this.log(LOG_LEVEL_DEBUG, { message, payload });
  }

  error(message: string, payload: object): void {
    this.log(LOG_LEVEL_ERROR, { message });
    this.log(LOG_LEVEL_DEBUG, { message, payload });
  }
}
