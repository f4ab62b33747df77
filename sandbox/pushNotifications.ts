import type { Notification } from "../src/api/records/notification";
import type { Sandbox } from "./Sandbox";
import type { Agent } from "./world/agents";
import { jobFieldsOf } from "./world/notifications";

export interface PushNotification {
  title: string;
  body: string;
  /** Passed to the application when the user presses the notification. */
  data: Partial<Notification> | null;
}

/**
 * Sends a push notification to an agent's devices, or to all devices without `agent`. A notification with a
 * `type` is also added to the inbox. Returns the id of the event that the devices receive.
 */
export function sendPushNotification(
  sandbox: Sandbox,
  { title, body, data }: PushNotification,
  agent?: Agent,
): number {
  const { agents, notifications, jobs } = sandbox.world;
  const { type } = data ?? {};
  let payload = data;
  if (type !== undefined) {
    const id = Math.max(...notifications.map((notification) => notification.id)) + 1;
    const sent_at = Math.floor(Date.now() / 1000);
    // A notification that a developer sends by hand may contain only the id of its job.
    const job = jobs.find((candidate) => String(candidate.id) === String(data?.job?.id));
    payload = { message: body, ...data, id, sent_at };
    for (const { uid } of agent ? [agent] : agents) {
      const jobFields = job && !data?.job?.title ? jobFieldsOf(job) : {};
      notifications.push({ ...payload, ...jobFields, type, id, sent_at, uid, seen_at: null });
    }
  }
  return sandbox.eventStream.publish("notice", { title, body, data: payload }, agent?.deviceTokens);
}
