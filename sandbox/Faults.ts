export interface Fault {
  /** The path of the requests, without the prefix "/api/v1" or "/feed/api"; "*" matches any text. */
  path: string;
  method?: string;
  /** How many requests the fault applies to; undefined for all. */
  count?: number;
  /** Milliseconds by which the request is delayed. */
  delay?: number;
  /** Sent instead of the real response. */
  reply?: unknown;
  status?: number;
  /** Closes the connection without handling the request. */
  disconnect?: boolean;
  /** Handles the request, but closes the connection before the response is complete. */
  losesAnswer?: boolean;
}

const regExpCharacters = /[.+?^${}()|[\]\\]/g;

function matches(fault: Fault, method: string, path: string): boolean {
  const pattern = new RegExp(`^${fault.path.replace(regExpCharacters, "\\$&").replaceAll("*", ".*")}$`);
  return pattern.test(path) && (!fault.method || fault.method.toUpperCase() === method);
}

/** Simulated network and server errors, for tests and manual testing. */
export class Faults {
  private faults: Fault[] = [];

  add(fault: Fault) {
    this.faults.push({ ...fault });
  }

  clear() {
    this.faults = [];
  }

  /** Returns all faults that match a request, and reduces their `count`. There can be several, such as a delay and an error. */
  takeMatching(method: string, path: string): Fault[] {
    const matching = this.faults.filter((fault) => matches(fault, method, path));
    for (const fault of matching) {
      if (fault.count !== undefined) {
        fault.count -= 1;
      }
    }
    this.faults = this.faults.filter(({ count }) => count === undefined || count > 0);
    return matching;
  }
}
