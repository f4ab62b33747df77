import type { Notification } from "../src/api/records/notification";
import type { Sandbox } from "./Sandbox";
import type { Agent } from "./world/agents";
import { aboutJob } from "./world/notifications";

export interface Notice {
  /** What the phone shows. */
  title: string;
  body: string;
  /** What the application gets to know when the notice is pressed. */
  data: Partial<Notification> | null;
}

/**
 * Sends a notice to the devices of an agent, or to everybody's, and lays one that has a type into the inbox.
 * Answers the number by which devices ask for what came after it.
 */
export function sendNotice(sandbox: Sandbox, { title, body, data }: Notice, agent?: Agent): number {
  const { agents, notifications, jobs } = sandbox.world;
  const { type } = data ?? {};
  let pushed = data;
  if (type !== undefined) {
    const id = Math.max(...notifications.map((notification) => notification.id)) + 1;
    const sent_at = Math.floor(Date.now() / 1000);
    // Whoever sends one by hand names a job by its id alone.
    const job = jobs.find((candidate) => String(candidate.id) === String(data?.job?.id));
    pushed = { message: body, ...data, id, sent_at };
    for (const { uid } of agent ? [agent] : agents) {
      const about = job && !data?.job?.title ? aboutJob(job) : {};
      notifications.push({ ...pushed, ...about, type, id, sent_at, uid, seen_at: null });
    }
  }
  return sandbox.announcer.announce("notice", { title, body, data: pushed }, agent?.deviceTokens);
}
