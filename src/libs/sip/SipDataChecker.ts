import { isArray, isBoolean, isNoValue, isNumber, isObject, isString } from "kit/sdk/values";
import { SipConstants, type SipDataType } from "./SipConstants";

export interface SipDataRule {
  name: string;
  dataType: SipDataType;
  required?: boolean;
  in?: readonly unknown[];
  data: unknown;
}

const hasValue = (value: unknown) => !isNoValue(value);
const isIn = (value: unknown, list: unknown) => Array.isArray(list) && list.includes(value);
const isDigits = (value: unknown) => /^\d+$/.test(String(value));
const isFunction = (value: unknown) => typeof value === "function";

const { data: types } = SipConstants;
const typeTests: Record<SipDataType, [test: (value: unknown) => boolean, failure: string]> = {
  [types.DATA_TYPE_STRING]: [isString, "must be string"],
  [types.DATA_TYPE_NUMBER]: [isNumber, "must be number"],
  [types.DATA_TYPE_DIGITS]: [isDigits, "must contain numbers"],
  [types.DATA_TYPE_BOOLEAN]: [isBoolean, "must be boolean"],
  [types.DATA_TYPE_ARRAY]: [isArray, "must be an array"],
  [types.DATA_TYPE_OBJECT]: [isObject, "must be an object"],
  [types.DATA_TYPE_FUNCTION]: [isFunction, "must be function"],
};

function failureOf(rule: SipDataRule): string {
  const { name, dataType, required, data } = rule;
  if (isNoValue(data)) return required ? `${name} is required` : "";
  if (rule.in?.length && !isIn(data, rule.in)) return `${name} must be in [${rule.in.join(",")}]`;
  const typeTest = typeTests[dataType];
  if (!typeTest) return "Unkown data type";
  const [test, failure] = typeTest;
  return test(data) ? "" : `${name} ${failure}`;
}

export const SipDataChecker = {
  isNoValue,
  hasValue,
  isIn,
  isString,
  isNumber,
  isDigits,
  isBoolean,
  isArray,
  isObject,
  isFunction,
  /** Returns the error of the first rule that fails, or an empty text. */
  check(rules: SipDataRule[]): string {
    for (const rule of rules) {
      const failure = failureOf(rule);
      if (failure) return failure;
    }
    return "";
  },
};
