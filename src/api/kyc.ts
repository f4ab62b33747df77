import type { KycAnswers, KycRequest } from "./records/application";
import type { Id, UserKyc } from "./records/user";
import { post, remove } from "./request";

export function sendKyc(token: string, application: KycRequest) {
  return post<{ kyc: UserKyc }>(token, ["kyc"], application);
}

/**
 * Sends the answers about experience, working time and expected income, for agents who applied before the form had
 * these questions.
 */
export function sendKycAnswers(token: string, answers: KycAnswers) {
  return post(token, ["kyc"], answers);
}

export function deleteKyc(token: string, id: Id) {
  return remove(token, ["kyc", id]);
}
