/*
 * Assigns contacts to agents and lists the contacts of the pool, those of an agent and the calls
 * planned for later. The shared state is `owner` in `sandbox.world.contacts`: null puts a contact
 * in the pool, a uid assigns it to that agent. The order of that list serves as the queue, so
 * giving a contact back changes its position as well as its owner. Routes of a job first check the
 * agent's subscription, as the creation of a call does, and contacts pass through `toContact`
 * before they are sent.
 */
import type { FastifyInstance } from "fastify";
import type { Contact, TryAgainItem } from "../../src/api/records/contact";
import { ErrorResponse } from "../ErrorResponse";
import { encryptPhone } from "../encryption";
import { type PageParams, paginate } from "../paging";
import type { Sandbox } from "../Sandbox";
import type { Agent } from "../world/agents";
import type { SandboxContact } from "../world/contacts";
import { enquiriesOf, type SandboxJob } from "../world/jobs";
import { matches } from "../world/search";

interface FollowingDataParams extends PageParams {
  uid?: string;
  search?: string;
  status?: string;
  keyword?: string;
}

export function checkSubscription(agent: Agent, job: SandboxJob) {
  // Only status 1 gives access. An agent without a subscription is refused, and so is one with
  // status 2, which an invitation sets.
  if (agent.subscriptions.get(job.id)?.status !== 1) {
    throw new ErrorResponse({ message: "Bạn chưa tham gia công việc này." });
  }
}

function toContact(contact: SandboxContact): Contact {
  // Leaves out the fields that only the server works with; the list of planned calls adds some of
  // them again.
  const { job_id, owner, done, try_again, ...fields } = contact;
  return fields;
}

/** Returns the contact with an encrypted phone number, which the application decrypts for the call. */
function withEncryptedPhone(contact: Contact): Contact {
  // The number is stored twice, in the contact and in its `data`, so both copies have to be
  // replaced.
  const { phone, ...data } = contact.data ?? {};
  return { ...contact, phone: "", data: { ...data, phone_encrypted: encryptPhone(String(phone)) } };
}

/** Whether a contact gave a certain answer. `search` is Base64 of "enquiry id=answer". */
function hasAnswer(contact: SandboxContact, job: SandboxJob, search: string): boolean {
  // Only the first "=" separates id and answer. "12=a=b" is split into "12", "a" and "b", and the
  // answer is joined to "a=b" again.
  const [id, ...answer] = Buffer.from(search, "base64").toString().split("=");
  const code = enquiriesOf(job).find((enquiry) => String(enquiry.id) === id)?.code ?? "";
  return contact.call_results[code] === answer.join("=");
}

/** Returns a contact to the end of the pool, so that the next request for a contact gets another one. */
function returnToPool(contacts: SandboxContact[], contact: SandboxContact) {
  contact.owner = null;
  // The contact must be in the list, because `indexOf` would otherwise give -1 and `splice` would
  // remove the last contact.
  contacts.splice(contacts.indexOf(contact), 1);
  contacts.push(contact);
}

export function contactRoutes(api: FastifyInstance, sandbox: Sandbox) {
  api.get<{ Params: { id: string } }>("/jobs/:id/contacts", (request) => {
    const agent = sandbox.requireAgent(request);
    const job = sandbox.getJob(request.params.id);
    checkSubscription(agent, job);
    const { contacts } = sandbox.world;
    // The filter makes a new list, so the loop below can move contacts in the shared one without
    // disturbing it.
    const openContacts = contacts.filter(({ job_id, done }) => job_id === job.id && job.type === 1 && !done);
    const assignedContacts = openContacts.filter(({ owner }) => owner === agent.uid);
    // Chosen before the agent's contacts go back, so that skipping one brings a different one. If
    // the agent has A and the pool holds B, the agent gets B and A moves to the end; A comes again
    // only when the pool is empty.
    const next = openContacts.find(({ owner }) => owner === null) ?? assignedContacts[0];
    for (const contact of assignedContacts) {
      returnToPool(contacts, contact);
    }
    if (next) {
      // Has to follow the loop, which clears the owner of `next` if it was already assigned to
      // this agent.
      next.owner = agent.uid;
    }
    return { success: true, message: "", contacts: paginate(next ? [toContact(next)] : [], { limit: "1" }) };
  });

  api.get<{ Params: { id: string }; Querystring: FollowingDataParams }>(
    "/jobs/:id/get_following_data",
    (request) => {
      const agent = sandbox.requireAgent(request);
      const job = sandbox.getJob(request.params.id);
      checkSubscription(agent, job);
      const { uid, search, status, keyword = "" } = request.query;
      // The uid "0" selects the pool. Any other value must be the agent's own uid, so contacts of
      // other agents cannot be listed.
      const isPool = uid === "0";
      if (!isPool && uid !== String(agent.uid)) {
        throw new ErrorResponse();
      }
      const arePhonesEncrypted = isPool && job.settings?.data_security === "2";
      // When phones are encrypted, the keyword is not compared with the number, since a match
      // would reveal digits of it. `slice(2)` skips the first two values of `data`, which are name
      // and phone in a contact made by `createMissingContact`, and so relies on their order.
      const matchingContacts = sandbox.world.contacts.filter(
        (contact) =>
          contact.job_id === job.id &&
          contact.owner === (isPool ? null : agent.uid) &&
          (!status || contact.status === status) &&
          (!search || hasAnswer(contact, job, search)) &&
          matches(
            keyword,
            contact.fullname,
            arePhonesEncrypted ? "" : contact.phone,
            ...Object.values(contact.data).slice(2),
          ),
      );
      // Pages are cut before the encryption, so only the numbers on the requested page are
      // encrypted.
      const contacts = paginate(matchingContacts.map(toContact), request.query);
      return {
        success: true,
        contacts: arePhonesEncrypted
          ? { ...contacts, data: contacts.data.map(withEncryptedPhone) }
          : contacts,
      };
    },
  );

  api.post<{ Params: { id: string } }>("/data/:id/unblock", (request) => {
    const agent = sandbox.requireAgent(request);
    const { contacts } = sandbox.world;
    const contact = contacts.find(({ id }) => String(id) === request.params.id);
    // A contact that does not exist has no owner to compare, so it fails here too.
    if (contact?.owner !== agent.uid) {
      throw new ErrorResponse();
    }
    // A contact with a stored result stays with the agent, who may have to call again.
    if (!contact.done) {
      returnToPool(contacts, contact);
    }
    return { success: true };
  });

  api.get<{ Querystring: PageParams }>("/data/try_again", (request) => {
    const { uid } = sandbox.requireAgent(request);
    // `try_again` is a delay in seconds after the last call: 1000 and 3660 give 4660.
    const nextCallAt = ({ last_called, try_again }: SandboxContact) => (last_called ?? 0) + (try_again ?? 0);
    // Sorts the earliest call first. Sorting the filtered copy leaves the queue order of the
    // shared list alone. In `data`, an answer replaces a contact field of the same name.
    const items = sandbox.world.contacts
      .filter(({ owner, try_again }) => owner === uid && try_again !== null)
      .sort((a, b) => nextCallAt(a) - nextCallAt(b))
      .map(
        (contact): TryAgainItem => ({
          ...toContact(contact),
          data: JSON.stringify({ ...contact.data, ...contact.call_results }),
          job: sandbox.getJob(contact.job_id).title,
          job_id: contact.job_id,
          try_again: contact.try_again ?? 0,
        }),
      );
    return { success: true, data: paginate(items, request.query) };
  });
}
