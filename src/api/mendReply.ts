type Fields = Record<string, unknown>;
type Mend = (value: unknown, record: Fields) => unknown;

/** Corrections by field name. A nested entry applies to the field's object, or to each object of its list. */
interface Mends {
  readonly [field: string]: Mend | Mends;
}

const number: Mend = (value) =>
  typeof value === "string" && /^-?\d+(\.\d+)?$/.test(value) ? Number(value) : value;
const text: Mend = (value) => (typeof value === "number" ? String(value) : value);

const kyc = { verified: number };
const subscribe = { status: number };
const job = {
  type: number,
  status: number,
  price: number,
  commission: number,
  promotion: number,
  subscribe,
};
const contact = { phone: text };
const teamTerms = { bonnus_exp: number, max_exp_canjoin: number };
const withdrawal = { bank_account_number: text, requested_at: number };

/** The corrections for each kind of record. Other records have fields of the same name that stay text. */
const mends: Mends = {
  user: { balance: number, balance2: number, exp: number, kyc },
  kyc,
  job,
  jobs: { data: job },
  company: { jobs: job },
  subscribe,
  conversion: { total_converted: number, total_calls: number },
  transactions: { data: { type: number, call: { exp: number } } },
  contacts: { data: contact },
  calls: { data: { ...contact, call_at: number, call_converted: number } },
  // Contacts to call again.
  data: { data: { ...contact, last_called: number, try_again: number } },
  withdrawRequests: { ...withdrawal, data: withdrawal },
  configuration: teamTerms,
  team: {
    ...teamTerms,
    leader: (leader, { uid }) => leader ?? { uid, fullname: "" },
    members: (members) => members ?? [],
  },
};

/** Fields with user input, in which null is kept. The same applies to `data` in the entries of a list. */
const filledIn = new Set(["call_results", "data_provided", "reported", "settings"]);

const hasFields = (value: unknown): value is Fields => typeof value === "object" && value !== null;

function mendFields(value: unknown, mends: Mends): void {
  if (Array.isArray(value)) {
    for (const entry of value) mendFields(entry, mends);
  } else if (hasFields(value)) {
    for (const [field, mend] of Object.entries(mends)) {
      const before = value[field];
      if (typeof mend !== "function") {
        mendFields(before, mend);
        continue;
      }
      const after = mend(before, value);
      // Does not add a missing field as undefined.
      if (after !== before) value[field] = after;
    }
  }
}

function dropNulls(value: Fields, isEntry = false): void {
  for (const field in value) {
    const content = value[field];
    if (!hasFields(content) || filledIn.has(field) || (isEntry && field === "data")) continue;
    if (Array.isArray(content) && content.includes(null)) {
      value[field] = content.filter((entry) => entry !== null);
    }
    dropNulls(value[field] as Fields, Array.isArray(value));
  }
}

/**
 * Corrects common mistakes in responses: numbers sent as text or the reverse, null for deleted records in a
 * list, and missing fields of a team.
 *
 * @param keepsNulls keeps null in lists where the position of a record matters
 */
export function mendReply(reply: object, keepsNulls = false): void {
  if (!keepsNulls) dropNulls(reply as Fields);
  mendFields(reply, mends);
}
