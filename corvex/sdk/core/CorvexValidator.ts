import { isArray, isBoolean, isNoValue, isNumber, isObject, isString } from "kit/sdk/values";
import { dataTypes } from "./constants/otherConstants";
import { isPublicUrl } from "./isPublicUrl";

export interface CorvexValidationRule {
  /** The name of the value in error messages. */
  name: string;
  data: unknown;
  dataType: keyof typeof dataTypes;
  required?: boolean;
  notEqual?: unknown;
  in?: readonly unknown[];
  /** For lists only. */
  notEmpty?: boolean;
}

const isPhoneNumber = (value: unknown) => isString(value) && /^\+?[0-9]+$/.test(value);
const isEmpty = (value: unknown) => !(value as { length?: number }).length;

/** Checks the parameters of operations before anything is sent. */
export class CorvexValidator {
  readonly isNoValue = isNoValue;
  readonly isString = isString;
  readonly isNumber = isNumber;
  readonly isBoolean = isBoolean;
  readonly isPhoneNumber = isPhoneNumber;
  readonly isArray = isArray;
  readonly isObject = isObject;

  /** @param fileHost the origin of uploaded files: its URLs are valid even in a private network */
  constructor(private readonly fileHost = "") {}

  readonly isUrl = (value: unknown): boolean =>
    isString(value) &&
    (isPublicUrl(value) ||
      (this.fileHost !== "" && value.startsWith(`${this.fileHost}/`) && !/\s/.test(value)));

  /** Returns the error message of the first broken rule, or an empty string. */
  check(rules: readonly CorvexValidationRule[]): string {
    for (const rule of rules) {
      const failure = this.findErrorMessage(rule);
      if (failure) return failure;
    }
    return "";
  }

  private findErrorMessage(rule: CorvexValidationRule): string {
    const { name, data, dataType } = rule;
    if (isNoValue(data)) return rule.required ? `${name} is required` : "";
    if (rule.notEqual !== undefined && data === rule.notEqual)
      return `${name} cannot has value ${rule.notEqual}`;
    if (rule.in && !rule.in.includes(data)) return `${name} must be only ${rule.in.join(", ")}`;
    if (rule.notEmpty && dataType === dataTypes.DATA_TYPE_ARRAY && isEmpty(data))
      return `${name} cannot be empty`;
    const typeTest = this.typeTests[dataType];
    if (!typeTest) return "Unkown data type";
    const [test, failure] = typeTest;
    return test(data) ? "" : `${name} ${failure}`;
  }

  private readonly typeTests: Record<
    keyof typeof dataTypes,
    [test: (value: unknown) => boolean, failure: string]
  > = {
    DATA_TYPE_STRING: [isString, "must be string"],
    DATA_TYPE_NUMBER: [isNumber, "must be number"],
    DATA_TYPE_BOOLEAN: [isBoolean, "must be boolean"],
    DATA_TYPE_PHONE_NUMBER: [isPhoneNumber, "must be phone number string"],
    DATA_TYPE_URL: [this.isUrl, "must be url"],
    DATA_TYPE_ARRAY: [isArray, "must be an array"],
    DATA_TYPE_OBJECT: [isObject, "must be an object"],
  };
}
