import type { FastifyInstance } from "fastify";

/** Receives reports about installations of the application. Tests find them in the `RequestLog`. */
export function attributionRoutes(app: FastifyInstance) {
  app.post("/attribution/:report", () => ({ success: true }));
}
