import type { Notification } from "../src/api/records/notification";
import type { Sandbox } from "./Sandbox";
import type { Agent } from "./world/agents";
import { jobFieldsOf } from "./world/notifications";

export interface PushNotification {
  title: string;
  body: string;
  /** Passed to the application when the user presses the notification; null if there is nothing to pass. */
  data: Partial<Notification> | null;
}

/**
 * Sends a push notification to the devices of `agent`; if `agent` is undefined, to all devices. If its data has a
 * `type`, it is also added to the inbox. Returns the id of the event in the `EventStream`.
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
    // `data` may contain only the id of a job. The inbox also needs the job's title and company.
    const job = jobs.find((candidate) => String(candidate.id) === String(data?.job?.id));
    payload = { message: body, ...data, id, sent_at };
    for (const { uid } of agent ? [agent] : agents) {
      const jobFields = job && !data?.job?.title ? jobFieldsOf(job) : {};
      notifications.push({ ...payload, ...jobFields, type, id, sent_at, uid, seen_at: null });
    }
  }
  return sandbox.eventStream.publish("notice", { title, body, data: payload }, agent?.deviceTokens);
}
