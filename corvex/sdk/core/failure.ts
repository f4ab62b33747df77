import type { CorvexErrorCode } from "./constants/errorCodes";
import type { CorvexError } from "./records/users";

/** Creates an error as callers of the SDK receive it: a plain object, not an instance of `Error`. */
export const failure = (code: CorvexErrorCode, message: string): CorvexError => ({ code, message });
