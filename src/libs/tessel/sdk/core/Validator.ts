import { isNoValue } from "kit/sdk/values";

export interface Rule {
  required?: boolean;
  /** One of these is enough. */
  dataTypes: readonly ("string" | "number" | "array")[];
  in?: readonly unknown[];
}

const typeOf = (value: unknown) => (Array.isArray(value) ? "array" : typeof value);

export const Validator = {
  isNoValue,

  /** What is wrong with the first value that breaks its rule, or the empty text. */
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
