import { setTimeout as wait } from "node:timers/promises";
import cors from "@fastify/cors";
import fastify, { type FastifyError, type FastifyReply, type FastifyRequest } from "fastify";
import { ChatServer } from "./chat/ChatServer";
import { Refusal } from "./Refusal";
import { announcementRoutes } from "./routes/announcements";
import { applicationRoutes } from "./routes/application";
import { callRoutes } from "./routes/calls";
import { contactRoutes } from "./routes/contacts";
import { controlRoutes } from "./routes/control";
import { fileRoutes, uploadRoutes } from "./routes/files";
import { jobRoutes } from "./routes/jobs";
import { pageRoutes, siteRoutes } from "./routes/pages";
import { sessionRoutes } from "./routes/session";
import { statisticsRoutes } from "./routes/statistics";
import { Sandbox } from "./Sandbox";
import { startSipServer } from "./sip/SipServer";

interface SandboxOptions {
  /** 0 takes a free one. */
  port?: number;
  /** Phones in the same network reach it at "0.0.0.0". */
  host?: string;
  /** Does not print failures of its own. */
  quiet?: boolean;
  /** The folder of an exported web build, served from the same port. */
  site?: string;
}

export interface RunningSandbox {
  url: string;
  port: number;
  close: () => Promise<void>;
}

const root = "/api/v1";

/** Notes a request, and lets go wrong what was asked to go wrong. */
async function meet(sandbox: Sandbox, request: FastifyRequest, reply: FastifyReply) {
  const { method } = request;
  const path = (request.url.split("?")[0] ?? "").slice(root.length);
  sandbox.received.add({
    method,
    path,
    query: request.query as Record<string, unknown>,
    body: request.body ?? null,
    username: sandbox.findAgent(request)?.user.username ?? null,
    at: Date.now(),
  });
  for (const fault of sandbox.faults.take(method, path)) {
    await wait(fault.delay ?? 0);
    if (fault.disconnect) {
      reply.hijack();
      request.raw.socket.destroy();
      return;
    }
    if (fault.reply !== undefined || fault.status !== undefined) {
      return reply.status(fault.status ?? 200).send(fault.reply ?? { success: false });
    }
  }
}

export async function startSandbox(options: SandboxOptions = {}): Promise<RunningSandbox> {
  const { port = 4800, host = "localhost", quiet = false, site } = options;
  const sandbox = new Sandbox();
  const app = fastify({ forceCloseConnections: true, bodyLimit: 5 * 1024 * 1024 });

  await app.register(cors, {
    origin: "*",
    methods: ["GET", "POST", "PUT", "DELETE"],
    allowedHeaders: ["Authorization", "Content-Type", "debug"],
    exposedHeaders: ["Content-Length"],
  });

  // The application names JSON as its type even where it sends no body.
  app.addContentTypeParser("application/json", { parseAs: "string" }, (_, body, done) => {
    try {
      done(null, body ? JSON.parse(String(body)) : undefined);
    } catch {
      done(new Refusal({}, 400));
    }
  });

  app.setErrorHandler((error: FastifyError | Refusal, _, reply) => {
    if (error instanceof Refusal) {
      return reply.status(error.status).send({ success: false, ...error.reply });
    }
    if (!quiet && (error.statusCode ?? 500) >= 500) {
      console.error(error);
    }
    return reply.status(error.statusCode ?? 500).send({ success: false, message: error.message });
  });

  // Addresses on this server are written for whoever asks, so that phones and browsers both find them.
  app.addHook("onSend", async (request, _, payload) =>
    typeof payload === "string"
      ? payload.replaceAll("sandbox://", `${request.protocol}://${request.host}/`)
      : payload,
  );

  await app.register(
    async (api) => {
      api.addHook("preHandler", (request, reply) => meet(sandbox, request, reply));
      for (const routes of [
        sessionRoutes,
        applicationRoutes,
        jobRoutes,
        contactRoutes,
        callRoutes,
        statisticsRoutes,
        announcementRoutes,
      ]) {
        routes(api, sandbox);
      }
      await uploadRoutes(api, sandbox);
    },
    { prefix: root },
  );

  await app.register(async (control) => controlRoutes(control, sandbox), { prefix: "/sandbox" });
  fileRoutes(app, sandbox);
  pageRoutes(app);
  if (site) {
    siteRoutes(app, site);
  }

  sandbox.sip = startSipServer({
    server: app.server,
    path: "/sip",
    passwordOf: (user) =>
      sandbox.world.agents.find((agent) => agent.user.sip_account?.sip_user === user)?.sipPassword,
  });

  sandbox.chat = new ChatServer({ server: app.server, world: () => sandbox.world.chat, quiet });

  await app.listen({ port, host });
  const address = app.server.address();
  const taken = typeof address === "object" && address ? address.port : port;
  return {
    url: `http://localhost:${taken}`,
    port: taken,
    close: async () => {
      sandbox.announcer.close();
      await sandbox.sip?.close();
      await sandbox.chat?.close();
      await app.close();
    },
  };
}
