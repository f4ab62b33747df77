import { getNextContact } from "../../../api/contacts";
import type { Contact } from "../../../api/records/contact";
import type { Job } from "../../../api/records/job";
import type { Id } from "../../../api/records/user";
import { Config } from "../../../Config";
import { ValidationHelper } from "../../../helpers/ValidationHelper";
import { stepsOf } from "../callResultForm/scriptSteps";

/** Whether the job is active and its script has steps. */
export const isReadyForCalls = (job: Job): boolean => Boolean(job.status) && stepsOf(job).length > 0;

/**
 * Requests the job's next contact. If its phone number is invalid, requests another contact, up to a maximum number of
 * requests. Resolves with null if no contact was found.
 */
export async function findContact(token: string, jobId: Id): Promise<Contact | null> {
  for (let tries = 0; tries < Config.CONTACT.MAX_TRY_GET_TIMES; tries += 1) {
    const [contact] = (await getNextContact(token, jobId)).contacts.data;
    if (!contact) return null;
    if (ValidationHelper.checkPhoneNumber(contact.phone)) return contact;
  }
  return null;
}
