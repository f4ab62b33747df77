import type { FastifyInstance } from "fastify";

/** Accepts reports about installations. They are only stored with the received requests. */
export function attributionRoutes(app: FastifyInstance) {
  app.post("/attribution/:report", () => ({ success: true }));
}
