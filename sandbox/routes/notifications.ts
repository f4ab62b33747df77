import type { FastifyInstance } from "fastify";
import { type PageParams, paged } from "../paging";
import { Refusal } from "../Refusal";
import type { Sandbox } from "../Sandbox";

export function notificationRoutes(api: FastifyInstance, sandbox: Sandbox) {
  const inboxOf = (uid: number) =>
    sandbox.world.notifications
      .filter((notification) => notification.uid === uid)
      .sort((a, b) => b.sent_at - a.sent_at || b.id - a.id);

  const now = () => Math.floor(Date.now() / 1000);

  api.get<{ Querystring: PageParams }>("/notifications", (request) => {
    const inbox = inboxOf(sandbox.agentOf(request).uid);
    return {
      success: true,
      notifications: paged(
        inbox.map(({ uid, ...notification }) => notification),
        request.query,
      ),
    };
  });

  api.post("/notifications/readAll", (request) => {
    for (const notification of inboxOf(sandbox.agentOf(request).uid)) {
      notification.seen_at ||= now();
    }
    return { success: true };
  });

  api.post<{ Params: { id: string } }>("/notifications/:id/read", (request) => {
    const { uid } = sandbox.agentOf(request);
    const notification = inboxOf(uid).find(({ id }) => String(id) === request.params.id);
    if (!notification) {
      throw new Refusal({}, 404);
    }
    notification.seen_at = now();
    return { success: true };
  });
}
