export interface Fault {
  /** Compared with the path below "/api/v1"; "*" stands for anything. */
  path: string;
  method?: string;
  /** How many requests it meets before it is over; without it, all. */
  count?: number;
  /** Milliseconds to wait before anything else happens. */
  delay?: number;
  /** Answered in place of the real reply. */
  reply?: unknown;
  status?: number;
  /** Cuts the connection before anything is done. */
  disconnect?: boolean;
  /** Does what was asked for, and cuts the connection before the answer has arrived. */
  losesAnswer?: boolean;
}

const special = /[.+?^${}()|[\]\\]/g;

function meets(fault: Fault, method: string, path: string): boolean {
  const pattern = new RegExp(`^${fault.path.replace(special, "\\$&").replaceAll("*", ".*")}$`);
  return pattern.test(path) && (!fault.method || fault.method.toUpperCase() === method);
}

/** What tests and curious developers let go wrong. */
export class Faults {
  private faults: Fault[] = [];

  add(fault: Fault) {
    this.faults.push({ ...fault });
  }

  clear() {
    this.faults = [];
  }

  /** All faults that meet a request: a slow server may also fail. */
  take(method: string, path: string): Fault[] {
    const met = this.faults.filter((fault) => meets(fault, method, path));
    for (const fault of met) {
      if (fault.count !== undefined) {
        fault.count -= 1;
      }
    }
    this.faults = this.faults.filter(({ count }) => count === undefined || count > 0);
    return met;
  }
}
