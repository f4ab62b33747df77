const SECOND = 1000;

/** How a contact reacts to a call. Times are in milliseconds. */
export interface ContactBehaviour {
  ringsFor: number;
  /** The SIP status with which the contact rejects the call. If absent, the contact answers. */
  refusesWith?: 486 | 480;
  /** The contact hangs up after this time. If absent, the call lasts until the agent hangs up. */
  talksFor?: number;
}

const behaviours: Record<string, ContactBehaviour> = {
  "1": { ringsFor: SECOND, refusesWith: 486 },
  // The application treats a call that ends with status 480 after less than 28 s as an invalid number.
  "2": { ringsFor: 29 * SECOND, refusesWith: 480 },
  "3": { ringsFor: 1.5 * SECOND, talksFor: 5 * SECOND },
  "4": { ringsFor: 30 * SECOND },
};

/** The last digit of the phone number decides. The dialled text can have other parts before it, separated by "_". */
export function contactBehaviour(dialled: string): ContactBehaviour {
  const phone = dialled.split("_").at(-1) ?? "";
  return behaviours[phone.at(-1) ?? ""] ?? { ringsFor: 1.5 * SECOND };
}
