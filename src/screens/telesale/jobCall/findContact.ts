import { getNextContact } from "../../../api/contacts";
import type { Contact } from "../../../api/records/contact";
import type { Job } from "../../../api/records/job";
import type { Id } from "../../../api/records/user";
import { Config } from "../../../Config";
import { ValidationHelper } from "../../../helpers/ValidationHelper";
import { stepsOf } from "../callResultForm/scriptSteps";

/** Whether the job takes calls and has something to say to its contacts. */
export const canBeCalledFor = (job: Job): boolean => Boolean(job.status) && stepsOf(job).length > 0;

/**
 * The next contact that the server hands out. One without a number to dial is passed over, a few times in a
 * row; null when nobody is left.
 */
export async function findContact(token: string, jobId: Id): Promise<Contact | null> {
  for (let tries = 0; tries < Config.CONTACT.MAX_TRY_GET_TIMES; tries += 1) {
    const [contact] = (await getNextContact(token, jobId)).contacts.data;
    if (!contact) return null;
    if (ValidationHelper.checkPhoneNumber(contact.phone)) return contact;
  }
  return null;
}
