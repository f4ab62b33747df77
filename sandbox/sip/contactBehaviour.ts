const SECOND_MS = 1000;

/** How a contact reacts to a call. Times are in milliseconds. */
export interface ContactBehaviour {
  ringMs: number;
  /** The SIP status of a call that is not answered: 486 busy, 480 no answer. Undefined if the contact answers. */
  rejectStatus?: 486 | 480;
  /** How long after answering the contact hangs up; undefined if only the agent hangs up. */
  talkMs?: number;
}

const behaviours: Record<string, ContactBehaviour> = {
  "1": { ringMs: SECOND_MS, rejectStatus: 486 },
  // The application treats a call that ends with status 480 after less than 28 s as an invalid number.
  "2": { ringMs: 29 * SECOND_MS, rejectStatus: 480 },
  "3": { ringMs: 1.5 * SECOND_MS, talkMs: 5 * SECOND_MS },
  "4": { ringMs: 30 * SECOND_MS },
};

/**
 * Returns how a contact reacts to a call, which depends on the last digit of the phone number. `dialled` can have other
 * parts before the number, separated by "_".
 */
export function getContactBehaviour(dialled: string): ContactBehaviour {
  const phone = dialled.split("_").at(-1) ?? "";
  return behaviours[phone.at(-1) ?? ""] ?? { ringMs: 1.5 * SECOND_MS };
}
