type Fields = Record<string, unknown>;
type Mend = (value: unknown, record: Fields) => unknown;

/** What becomes of a field's value, or of the fields in the record or in each record of the list that it holds. */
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

/** By the names under which replies hold their records. Elsewhere the same fields are texts on purpose. */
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

/** These hold what people and companies have filled in, as does the `data` of what stands in a list. */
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
      // What is missing stays missing.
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
 * Puts right what servers get wrong: numbers as text, null where a record of a list was deleted, a missing part.
 *
 * @param keepsNulls for lists in which places count
 */
export function mendReply(reply: object, keepsNulls = false): void {
  if (!keepsNulls) dropNulls(reply as Fields);
  mendFields(reply, mends);
}
