import type { Notification } from "../src/api/records/notification";
import type { Sandbox } from "./Sandbox";
import type { Agent } from "./world/agents";
import { aboutJob } from "./world/notifications";

export interface Notice {
  title: string;
  body: string;
  /** Passed to the application when the user presses the notification. */
  data: Partial<Notification> | null;
}

/**
 * Sends a push notification to an agent's devices, or to all devices without `agent`. A notification with a
 * `type` is also added to the inbox. Returns the id of the event that the devices receive.
 */
export function sendNotice(sandbox: Sandbox, { title, body, data }: Notice, agent?: Agent): number {
  const { agents, notifications, jobs } = sandbox.world;
  const { type } = data ?? {};
  let pushed = data;
  if (type !== undefined) {
    const id = Math.max(...notifications.map((notification) => notification.id)) + 1;
    const sent_at = Math.floor(Date.now() / 1000);
    // A notification that a developer sends by hand may contain only the id of its job.
    const job = jobs.find((candidate) => String(candidate.id) === String(data?.job?.id));
    pushed = { message: body, ...data, id, sent_at };
    for (const { uid } of agent ? [agent] : agents) {
      const about = job && !data?.job?.title ? aboutJob(job) : {};
      notifications.push({ ...pushed, ...about, type, id, sent_at, uid, seen_at: null });
    }
  }
  return sandbox.announcer.announce("notice", { title, body, data: pushed }, agent?.deviceTokens);
}
