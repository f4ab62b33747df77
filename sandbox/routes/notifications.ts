/*
 * Lets an agent list notifications and mark them as read, one by one or all together. The three
 * routes go through `inboxOf`, which limits them to the agent's own entries, so another agent's
 * notification id gives 404.
 */
import type { FastifyInstance } from "fastify";
import { ErrorResponse } from "../ErrorResponse";
import { type PageParams, paginate } from "../paging";
import type { Sandbox } from "../Sandbox";

export function notificationRoutes(api: FastifyInstance, sandbox: Sandbox) {
  // `filter` creates a new array, so sorting leaves the world's order alone. The entries are still
  // the stored objects, which is why setting `seen_at` on them lasts. Equal times are ordered by
  // the higher id.
  const inboxOf = (uid: number) =>
    sandbox.world.notifications
      .filter((notification) => notification.uid === uid)
      .sort((a, b) => b.sent_at - a.sent_at || b.id - a.id);

  const nowSeconds = () => Math.floor(Date.now() / 1000);

  api.get<{ Querystring: PageParams }>("/notifications", (request) => {
    const inbox = inboxOf(sandbox.requireAgent(request).uid);
    return {
      success: true,
      notifications: paginate(
        inbox.map(({ uid, ...notification }) => notification),
        request.query,
      ),
    };
  });

  api.post("/notifications/readAll", (request) => {
    for (const notification of inboxOf(sandbox.requireAgent(request).uid)) {
      // Keeps the time of entries that were already read.
      notification.seen_at ||= nowSeconds();
    }
    return { success: true };
  });

  api.post<{ Params: { id: string } }>("/notifications/:id/read", (request) => {
    const { uid } = sandbox.requireAgent(request);
    const notification = inboxOf(uid).find(({ id }) => String(id) === request.params.id);
    if (!notification) {
      throw new ErrorResponse({}, 404);
    }
    notification.seen_at = nowSeconds();
    return { success: true };
  });
}
