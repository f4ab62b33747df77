/*
 * Serves banners by section, an agent's popup and the endpoint for log entries, each after
 * requireAgent. An unknown section gives an empty list.
 */
import type { FastifyInstance } from "fastify";
import type { Sandbox } from "../Sandbox";
import { banners } from "../world/announcements";

export function announcementRoutes(api: FastifyInstance, sandbox: Sandbox) {
  api.get<{ Querystring: { section: string } }>("/banners", (request) => {
    sandbox.requireAgent(request);
    return { success: true, data: { data: banners[request.query.section] ?? [] } };
  });

  api.get("/popup", (request) => {
    const agent = sandbox.requireAgent(request);
    const { popup } = agent;
    // Cleared after it was read, so the popup is delivered once and the next request gets null.
    agent.popup = null;
    return { success: true, popup };
  });

  // Receives the application's diagnostic log. Tests find the entries in the `RequestLog`.
  api.post("/log", (request) => {
    sandbox.requireAgent(request);
    return { success: true };
  });
}
