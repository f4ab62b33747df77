import type { AddressLevel, AddressQuery, AddressValue } from "../api/records/address";
import { DomainConstants } from "../constants/DomainConstants";
import { LocaleHelper } from "./LocaleHelper";

const unknownValue = DomainConstants.JOB_SCRIPT_STEP_ENQUIRY_TYPE_ADDRESSBOX_VALUE_UNKNOWN;

const levels: readonly AddressLevel[] = ["country", "province", "district", "ward"];

const levelsAbove = (selectField: AddressLevel) => levels.slice(0, levels.indexOf(selectField));

/** The query for all names of one level, such as the districts, within the selected levels above it. */
export function addressQuery(selectField: AddressLevel, preData: Partial<AddressValue>): AddressQuery {
  const parents = levelsAbove(selectField)
    .filter((level) => preData[level] && preData[level] !== unknownValue)
    .map((level) => [level, preData[level]]);
  return { select: selectField, ...Object.fromEntries(parents) };
}

/**
 * Returns the address after the agent has picked a name for one level. The levels above it are kept, those below it and
 * the street are reset.
 */
export function withPickedName(
  selectField: AddressLevel,
  preData: Partial<AddressValue>,
  picked: string,
): AddressValue {
  const emptyValue = picked === unknownValue ? unknownValue : "";
  const address = {
    country: emptyValue,
    province: emptyValue,
    district: emptyValue,
    ward: emptyValue,
    address: emptyValue,
  };
  for (const level of levelsAbove(selectField)) address[level] = preData[level] ?? "";
  return { ...address, [selectField]: picked };
}

/** The names that contain the keywords. Ignores case and Vietnamese accents. */
export function filterNames(names: readonly string[], keywords: string): string[] {
  const normalized = LocaleHelper.cleanAccentCharacters(keywords);
  return names.filter((name) => LocaleHelper.cleanAccentCharacters(name).includes(normalized));
}

export const withUnknown = (names: readonly string[]) => [unknownValue, ...names];
