import { isNoValue } from "kit/sdk/values";

export interface Rule {
  required?: boolean;
  /** The value must have one of these types. */
  dataTypes: readonly ("string" | "number" | "array")[];
  in?: readonly unknown[];
}

const typeOf = (value: unknown) => (Array.isArray(value) ? "array" : typeof value);

export const Validator = {
  isNoValue,

  /** Returns the error message for the first invalid value, or an empty string. */
  check(rules: Record<string, Rule>, data: Record<string, unknown>): string {
    const errors = Object.entries(rules).map(([name, rule]) => errorOf(name, data[name], rule));
    return errors.find(Boolean) ?? "";
  },
};

function errorOf(name: string, value: unknown, { required, dataTypes, in: allowed }: Rule): string {
  if (isNoValue(value)) return required ? `${name} is required` : "";
  if (allowed && !allowed.includes(value)) return `${name} must be either ${allowed.join(", ")}`;
  if (!dataTypes.some((type) => type === typeOf(value))) return `${name} must be ${dataTypes.join(" || ")}`;
  return "";
}
