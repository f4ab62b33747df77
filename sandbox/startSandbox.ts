import { Readable } from "node:stream";
import { setTimeout as wait } from "node:timers/promises";
import cors from "@fastify/cors";
import fastify, {
  type FastifyError,
  type FastifyInstance,
  type FastifyReply,
  type FastifyRequest,
} from "fastify";
import { ChatServer } from "./chat/ChatServer";
import { chatControlRoutes } from "./chat/controlRoutes";
import { chatFileRoutes } from "./chat/files/fileRoutes";
import { compress } from "./compression";
import { ErrorResponse } from "./ErrorResponse";
import { announcementRoutes } from "./routes/announcements";
import { applicationRoutes } from "./routes/application";
import { attributionRoutes } from "./routes/attribution";
import { callCenterRoutes } from "./routes/callCenter";
import { callRoutes } from "./routes/calls";
import { contactRoutes } from "./routes/contacts";
import { controlRoutes } from "./routes/control";
import { feedRoutes, feedToken } from "./routes/feed";
import { fileRoutes, uploadRoutes } from "./routes/files";
import { jobRoutes } from "./routes/jobs";
import { notificationRoutes } from "./routes/notifications";
import { pageRoutes, siteRoutes } from "./routes/pages";
import { pastCallRoutes, recordingRoutes } from "./routes/pastCalls";
import { sessionRoutes } from "./routes/session";
import { statisticsRoutes } from "./routes/statistics";
import { teamRoutes } from "./routes/teams";
import { walletControlRoutes, walletRoutes } from "./routes/wallet";
import { Sandbox } from "./Sandbox";
import { SipServer } from "./sip/SipServer";

interface SandboxOptions {
  /** The port to listen on; by default any free port. */
  port?: number;
  /** "0.0.0.0" also accepts connections from phones in the same network. */
  host?: string;
  /** If true, internal server errors are not printed. */
  quiet?: boolean;
  /** The folder of an exported web build, served from the same port. */
  site?: string;
}

export interface RunningSandbox {
  url: string;
  close: () => Promise<void>;
}

const cutOffRequests = new WeakSet<FastifyRequest>();

/**
 * Sends the first byte of a response, then closes the connection. If it was closed before the first byte, browsers
 * would repeat the request by themselves.
 */
async function* cutOffResponse() {
  yield " ";
  await wait(20);
  throw new Error("The response is cut off on purpose");
}

/** Stores a request for the tests, and applies the faults that match it. */
async function storeAndApplyFaults(
  sandbox: Sandbox,
  prefix: string,
  request: FastifyRequest,
  reply: FastifyReply,
) {
  const { method } = request;
  const path = (request.url.split("?")[0] ?? "").slice(prefix.length);
  const query = request.query as Record<string, unknown>;
  const agent = sandbox.findAgent(request) ?? sandbox.findAgentByFeedToken(feedToken(request));
  sandbox.requestLog.add({
    method,
    path,
    query,
    body: request.body ?? null,
    username: agent?.user.username ?? null,
    at: Date.now(),
  });
  for (const fault of sandbox.faults.takeMatching(method, path)) {
    await wait(fault.delay ?? 0);
    if (fault.losesAnswer) {
      cutOffRequests.add(request);
    }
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
  const { port = 0, host = "localhost", quiet = false, site } = options;
  const sandbox = new Sandbox();
  const app = fastify({ forceCloseConnections: true, bodyLimit: 5 * 1024 * 1024 });

  await app.register(cors, {
    origin: "*",
    methods: ["GET", "POST", "PUT", "DELETE"],
    allowedHeaders: ["Authorization", "Content-Type", "debug"],
    exposedHeaders: ["Content-Length"],
  });

  // The application sends the content type of JSON even without a body, which Fastify's own parser rejects.
  app.addContentTypeParser("application/json", { parseAs: "string" }, (_, body, done) => {
    try {
      done(null, body ? JSON.parse(String(body)) : undefined);
    } catch {
      done(new ErrorResponse({}, 400));
    }
  });

  app.setErrorHandler((error: FastifyError | ErrorResponse, _, reply) => {
    if (error instanceof ErrorResponse) {
      return reply.status(error.status).send({ success: false, ...error.reply });
    }
    if (!quiet && (error.statusCode ?? 500) >= 500) {
      console.error(error);
    }
    return reply.status(error.statusCode ?? 500).send({ success: false, message: error.message });
  });

  // Replaces `sandbox://` in responses by this server's URL, with the host name that the client has used. Phones and
  // browsers use different ones.
  app.addHook("onSend", async (request, reply, payload) => {
    if (cutOffRequests.has(request)) {
      return Readable.from(cutOffResponse());
    }
    return typeof payload === "string"
      ? compress(request, reply, payload.replaceAll("sandbox://", `${request.protocol}://${request.host}/`))
      : payload;
  });

  /** Adds routes whose requests are stored for the tests and can be made to fail. */
  const serve = (prefix: string, addRoutes: (server: FastifyInstance) => Promise<void>) =>
    app.register(
      async (server) => {
        server.addHook("preHandler", (request, reply) =>
          storeAndApplyFaults(sandbox, prefix, request, reply),
        );
        await addRoutes(server);
      },
      { prefix },
    );

  await serve("/api/v1", async (api) => {
    for (const routes of [
      sessionRoutes,
      applicationRoutes,
      jobRoutes,
      contactRoutes,
      callRoutes,
      pastCallRoutes,
      callCenterRoutes,
      walletRoutes,
      notificationRoutes,
      teamRoutes,
      statisticsRoutes,
      announcementRoutes,
    ]) {
      routes(api, sandbox);
    }
    await uploadRoutes(api, sandbox);
  });
  await serve("/feed/api", (feed) => feedRoutes(feed, sandbox));
  await serve("", async (other) => attributionRoutes(other));
  await serve("", (files) => chatFileRoutes(files, sandbox));

  await app.register(
    async (control) => {
      controlRoutes(control, sandbox);
      walletControlRoutes(control, sandbox);
    },
    { prefix: "/sandbox" },
  );
  await app.register(async (control) => chatControlRoutes(control, sandbox), { prefix: "/sandbox/chat" });
  fileRoutes(app, sandbox);
  recordingRoutes(app, sandbox);
  pageRoutes(app);
  if (site) {
    siteRoutes(app, site);
  }

  sandbox.sip = new SipServer({
    server: app.server,
    path: "/sip",
    passwordOf: (user) =>
      sandbox.world.agents.find((agent) => agent.user.sip_account?.sip_user === user)?.sipPassword,
  });

  sandbox.chat = new ChatServer({ server: app.server, world: () => sandbox.world.chat, quiet });

  await app.listen({ port, host });
  const address = app.server.address();
  const usedPort = typeof address === "object" && address ? address.port : port;
  return {
    url: `http://localhost:${usedPort}`,
    close: async () => {
      sandbox.eventStream.close();
      await sandbox.sip?.close();
      await sandbox.chat?.close();
      await app.close();
    },
  };
}
