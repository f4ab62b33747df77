import type { FollowingDataQuery } from "../../../api/contacts";
import type { Contact } from "../../../api/records/contact";
import type { Job, Level } from "../../../api/records/job";
import type { Id } from "../../../api/records/user";

/** The codes of the contact data that the job shows in its lists. */
export const dataGridOf = ({ settings }: Job): string[] =>
  settings?.datagrid ? settings.datagrid.split(",").map((code) => code.trim()) : [];

interface FollowingFilter {
  enquiryValue: string;
  callStatus: string;
  keyword: string;
}

/** Base64 of the text's UTF-8 bytes. */
const toBase64 = (text: string) => btoa(String.fromCharCode(...new TextEncoder().encode(text)));

/**
 * The query for a page of the contacts that the agent follows. In a job with levels, a page has up to 500 contacts,
 * because the screen groups them by level and loads only the first page.
 */
export function followingQuery(job: Job, uid: Id, page: number, filter: FollowingFilter): FollowingDataQuery {
  const { enquiryValue, callStatus, keyword } = filter;
  return {
    page,
    limit: job.levels?.length ? 500 : 20,
    uid,
    search: enquiryValue ? toBase64(`${job.target_enquiry}=${enquiryValue}`) : undefined,
    status: callStatus || undefined,
    keyword: keyword || undefined,
  };
}

export interface LevelPage {
  key: string;
  title: string;
  contacts: Contact[];
}

/**
 * Groups the contacts by level. The last page contains the contacts without a level, and those whose level has been
 * removed from the job.
 */
export function toLevelPages(levels: Level[], contacts: Contact[], unknownTitle: string): LevelPage[] {
  const levelIds = new Set<Id | null | undefined>(levels.map(({ id }) => id));
  return [
    ...levels.map(({ id, title }) => ({
      key: `level_${id}`,
      title,
      contacts: contacts.filter(({ level_id }) => level_id === id),
    })),
    {
      key: "no_level",
      title: unknownTitle,
      contacts: contacts.filter(({ level_id }) => !levelIds.has(level_id)),
    },
  ];
}

/**
 * Adds the answers from earlier calls to the contact's data, so that the form for the next call starts with them. An
 * answer replaces the data that has the same code.
 */
export const withCallResults = (contact: Contact): Contact => ({
  ...contact,
  data: { ...contact.data, ...contact.call_results },
});
