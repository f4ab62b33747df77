/*
 * Lets the screen render either section with the same props.
 */
import type { Contact } from "../../../api/records/contact";
import type { Job } from "../../../api/records/job";

export interface SectionProps {
  job: Job;
  showsFilter: boolean;
  onContactPressed: (contact: Contact) => void;
}
