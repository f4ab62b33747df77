import { Logger } from "kit/sdk/Logger";
import { SipConstants } from "./SipConstants";

const { LOG_PREFIX, LOG_LEVEL_ERROR, LOG_LEVEL_INFO, LOG_LEVEL_DEBUG } = SipConstants.log;

// The contact parameters carry the push tokens.
const secrets = ["password", "voipToken", "imToken", "regContactParams"];

/** Writes every step twice: its text for who follows along, then with what it worked on. */
export class SipLogger extends Logger {
  constructor() {
    super({ prefix: LOG_PREFIX, secrets });
  }

  step(message: string, payload: object): void {
    this.log(LOG_LEVEL_INFO, { message });
    this.log(LOG_LEVEL_DEBUG, { message, payload });
  }

  failure(message: string, payload: object): void {
    this.log(LOG_LEVEL_ERROR, { message });
    this.log(LOG_LEVEL_DEBUG, { message, payload });
  }
}
