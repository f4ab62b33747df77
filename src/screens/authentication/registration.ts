import { login, register } from "../../api/authentication";
import type { RegisterRequest } from "../../api/records/application";
import type { AuthenticatedData } from "../../api/records/user";
import { RefusedError } from "../../api/request";
import { DomainConstants } from "../../constants/DomainConstants";
import { ValidationHelper } from "../../helpers/ValidationHelper";

interface Registration {
  email: string;
  mobile: string;
  password: string;
  confirmPassword: string;
}

type RegistrationError = keyof typeof errors;

/** What is wrong, in the order in which the agent is told; each names a text. */
const errors = {
  EMPTY_EMAIL: ({ email }: Registration) => !email,
  VALIDATION_EMAIL: ({ email }: Registration) => !ValidationHelper.checkEmail(email),
  EMPTY_MOBILE: ({ mobile }: Registration) => !mobile,
  VALIDATION_MOBILE: ({ mobile }: Registration) => !ValidationHelper.checkPhoneNumber(mobile),
  EMPTY_PASSWORD: ({ password }: Registration) => !password,
  EMPTY_CONFIRM_PASSWORD: ({ confirmPassword }: Registration) => !confirmPassword,
  NOT_MATCH_PASSWORD: ({ password, confirmPassword }: Registration) => password !== confirmPassword,
};

export function findRegistrationError(registration: Registration): RegistrationError | undefined {
  return (Object.keys(errors) as RegistrationError[]).find((error) => errors[error](registration));
}

const refusals = {
  [DomainConstants.AUTHENTICATION_CODE_EMAIL_ALREADY_EXISTS]: "EMAIL_EXIST",
  [DomainConstants.AUTHENTICATION_CODE_PHONE_ALREADY_EXISTS]: "MOBILE_EXIST",
  [DomainConstants.AUTHENTICATION_CODE_USERNAME_ALREADY_EXISTS]: "USERNAME_EXIST",
  [DomainConstants.AUTHENTICATION_CODE_AGENT_LIMIT_ERROR]: "LIMIT",
} as const;

/** Why a registration that was sent came to nothing. */
export function registrationFailure(error: unknown) {
  const code = error instanceof RefusedError ? error.code : null;
  return refusals[code as keyof typeof refusals] ?? "GENERAL";
}

/**
 * Registers an agent. The answer can get lost, and a second try is then refused because the account exists: who
 * knows its password has made it.
 */
export async function openAccount(request: RegisterRequest): Promise<AuthenticatedData> {
  try {
    return await register(request);
  } catch (error) {
    if (!registrationFailure(error).endsWith("EXIST")) throw error;
    const { partner_id, type, email, mobile, ...credentials } = request;
    return await login(credentials).catch(() => {
      throw error;
    });
  }
}
