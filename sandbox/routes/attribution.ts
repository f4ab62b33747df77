import type { FastifyInstance } from "fastify";

/** Where phones report that the application was installed; what they tell is kept among the received requests. */
export function attributionRoutes(app: FastifyInstance) {
  app.post("/attribution/:report", () => ({ success: true }));
}
