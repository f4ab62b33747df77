// Type checks for the arguments of SDK operations.

/** Whether a value is undefined, null, NaN or the empty string. 0 and false are values. */
export const isNoValue = (value: unknown) =>
  value === undefined || value === null || value === "" || Number.isNaN(value);
export const isString = (value: unknown): value is string => typeof value === "string";
export const isNumber = (value: unknown): value is number => typeof value === "number";
export const isBoolean = (value: unknown): value is boolean => typeof value === "boolean";
export const isArray = (value: unknown): value is unknown[] => Array.isArray(value);
export const isObject = (value: unknown): value is object => typeof value === "object" && value !== null;
