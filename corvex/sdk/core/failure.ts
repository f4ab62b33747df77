import type { CorvexErrorCode } from "./constants/errorCodes";
import type { CorvexError } from "./records/users";

/** Operations throw these records as they reach the caller. */
export const failure = (code: CorvexErrorCode, message: string): CorvexError => ({ code, message });
