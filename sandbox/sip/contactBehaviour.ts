const SECOND = 1000;

/** How a contact treats a call; times are milliseconds. */
export interface ContactBehaviour {
  ringsFor: number;
  /** The status of a call that is never answered. */
  refusesWith?: 486 | 480;
  /** The contact hangs up after this long; without it the agent does. */
  talksFor?: number;
}

const behaviours: Record<string, ContactBehaviour> = {
  "1": { ringsFor: SECOND, refusesWith: 486 },
  // The application takes a shorter ringing without an answer for a number that does not exist.
  "2": { ringsFor: 29 * SECOND, refusesWith: 480 },
  "3": { ringsFor: 1.5 * SECOND, talksFor: 5 * SECOND },
  "4": { ringsFor: 30 * SECOND },
};

/** The last digit of the phone number decides; the number is the last piece of what was dialled. */
export function contactBehaviour(dialled: string): ContactBehaviour {
  const phone = dialled.split("_").at(-1) ?? "";
  return behaviours[phone.at(-1) ?? ""] ?? { ringsFor: 1.5 * SECOND };
}
