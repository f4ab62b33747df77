import type { KycAnswers, KycRequest } from "./records/application";
import type { Id, UserKyc } from "./records/user";
import { post, remove } from "./request";

export function sendKyc(token: string, application: KycRequest) {
  return post<{ kyc: UserKyc }>(token, ["kyc"], application);
}

/** Completes the application of an agent who applied before these three questions were added. */
export function sendKycAnswers(token: string, answers: KycAnswers) {
  return post(token, ["kyc"], answers);
}

export function deleteKyc(token: string, id: Id) {
  return remove(token, ["kyc", id]);
}
