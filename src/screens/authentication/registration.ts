import { login, register } from "../../api/authentication";
import type { RegisterRequest } from "../../api/records/application";
import type { AuthenticatedData } from "../../api/records/user";
import { RefusedError } from "../../api/request";
import { DomainConstants } from "../../constants/DomainConstants";
import { ValidationHelper } from "../../helpers/ValidationHelper";
import type { TextTable } from "../../languages/TextTables";

interface Registration {
  email: string;
  mobile: string;
  password: string;
  confirmPassword: string;
}

/** Returns the first validation error, as a text for the agent. undefined if the registration can be sent. */
export function findRegistrationError(registration: Registration, texts: TextTable): string | undefined {
  const { email, mobile, password, confirmPassword } = registration;
  if (!email) return texts.AUTHENTICATION_REGISTER_EMPTY_EMAIL_ERROR_TEXT;
  if (!ValidationHelper.checkEmail(email)) return texts.AUTHENTICATION_REGISTER_VALIDATION_EMAIL_ERROR_TEXT;
  if (!mobile) return texts.AUTHENTICATION_REGISTER_EMPTY_MOBILE_ERROR_TEXT;
  if (!ValidationHelper.checkPhoneNumber(mobile))
    return texts.AUTHENTICATION_REGISTER_VALIDATION_MOBILE_ERROR_TEXT;
  if (!password) return texts.AUTHENTICATION_REGISTER_EMPTY_PASSWORD_ERROR_TEXT;
  if (!confirmPassword) return texts.AUTHENTICATION_REGISTER_EMPTY_CONFIRM_PASSWORD_ERROR_TEXT;
  if (password !== confirmPassword) return texts.AUTHENTICATION_REGISTER_NOT_MATCH_PASSWORD_ERROR_TEXT;
}

const errorTextKeys = {
  [DomainConstants.AUTHENTICATION_CODE_EMAIL_ALREADY_EXISTS]:
    "AUTHENTICATION_REGISTER_EMAIL_EXIST_ERROR_TEXT",
  [DomainConstants.AUTHENTICATION_CODE_PHONE_ALREADY_EXISTS]:
    "AUTHENTICATION_REGISTER_MOBILE_EXIST_ERROR_TEXT",
  [DomainConstants.AUTHENTICATION_CODE_USERNAME_ALREADY_EXISTS]:
    "AUTHENTICATION_REGISTER_USERNAME_EXIST_ERROR_TEXT",
  [DomainConstants.AUTHENTICATION_CODE_AGENT_LIMIT_ERROR]: "AUTHENTICATION_REGISTER_LIMIT_ERROR_TEXT",
} as const;

/** Returns the key of the error text for a failed registration request. */
export function getRegistrationErrorKey(error: unknown) {
  const code = error instanceof RefusedError ? error.code : null;
  return errorTextKeys[code as keyof typeof errorTextKeys] ?? "AUTHENTICATION_REGISTER_GENERAL_ERROR_TEXT";
}

/**
 * Registers an agent. If the account already exists, tries to log in with the same password: it may have been created
 * by an earlier request whose response was lost.
 */
export async function registerOrLogin(request: RegisterRequest): Promise<AuthenticatedData> {
  try {
    return await register(request);
  } catch (error) {
    if (!getRegistrationErrorKey(error).endsWith("EXIST_ERROR_TEXT")) throw error;
    const { partner_id, type, email, mobile, ...credentials } = request;
    return await login(credentials).catch(() => {
      throw error;
    });
  }
}
