type Fields = Record<string, unknown>;
type Correction = (value: unknown, record: Fields) => unknown;

/** Corrections by field name. A nested entry applies to the field's object, or to each object of its list. */
interface Corrections {
  readonly [field: string]: Correction | Corrections;
}

const toNumber: Correction = (value) =>
  typeof value === "string" && /^-?\d+(\.\d+)?$/.test(value) ? Number(value) : value;
const toText: Correction = (value) => (typeof value === "number" ? String(value) : value);

const kyc = { verified: toNumber };
const subscribe = { status: toNumber };
const job = {
  type: toNumber,
  status: toNumber,
  price: toNumber,
  commission: toNumber,
  promotion: toNumber,
  subscribe,
};
const contact = { phone: toText };
const teamTerms = { bonnus_exp: toNumber, max_exp_canjoin: toNumber };
const withdrawal = { bank_account_number: toText, requested_at: toNumber };

/**
 * The corrections for each kind of record, by the response field that contains the records. They are listed separately,
 * because other records have text fields of the same names.
 */
const corrections: Corrections = {
  user: { balance: toNumber, balance2: toNumber, exp: toNumber, kyc },
  kyc,
  job,
  jobs: { data: job },
  company: { jobs: job },
  subscribe,
  conversion: { total_converted: toNumber, total_calls: toNumber },
  transactions: { data: { type: toNumber, call: { exp: toNumber } } },
  contacts: { data: contact },
  calls: { data: { ...contact, call_at: toNumber, call_converted: toNumber } },
  // Contacts to call again.
  data: { data: { ...contact, last_called: toNumber, try_again: toNumber } },
  withdrawRequests: { ...withdrawal, data: withdrawal },
  configuration: teamTerms,
  team: {
    ...teamTerms,
    leader: (leader, { uid }) => leader ?? { uid, fullname: "" },
    members: (members) => members ?? [],
  },
};

/**
 * Fields with user input, in whose lists null entries are kept. The same applies to the `data` field of each record in
 * a list.
 */
const userInputFields = new Set(["call_results", "data_provided", "reported", "settings"]);

const hasFields = (value: unknown): value is Fields => typeof value === "object" && value !== null;

function correctFields(value: unknown, corrections: Corrections): void {
  if (Array.isArray(value)) {
    for (const entry of value) correctFields(entry, corrections);
  } else if (hasFields(value)) {
    for (const [field, correction] of Object.entries(corrections)) {
      const originalValue = value[field];
      if (typeof correction !== "function") {
        correctFields(originalValue, correction);
        continue;
      }
      const correctedValue = correction(originalValue, value);
      // Does not add a missing field as undefined.
      if (correctedValue !== originalValue) value[field] = correctedValue;
    }
  }
}

function dropNulls(value: Fields, isEntry = false): void {
  for (const field in value) {
    const content = value[field];
    if (!hasFields(content) || userInputFields.has(field) || (isEntry && field === "data")) continue;
    if (Array.isArray(content) && content.includes(null)) {
      value[field] = content.filter((entry) => entry !== null);
    }
    dropNulls(value[field] as Fields, Array.isArray(value));
  }
}

/**
 * Corrects common mistakes in responses: numbers sent as text or the reverse, null for deleted records in a list, and
 * missing fields of a team.
 *
 * @param keepsNulls keeps the null entries of lists in which the position of each record matters, such as a ranking
 */
export function correctResponse(reply: object, keepsNulls = false): void {
  if (!keepsNulls) dropNulls(reply as Fields);
  correctFields(reply, corrections);
}
