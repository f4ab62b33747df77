/*
 * Lets a test or a person steer the sandbox: reset it, plan faults, read received requests, change
 * agents, publish events and simulate phone calls. The agent is named by `username` in the body
 * instead of being taken from the request's login. Changes go directly into the shared `sandbox`
 * state, where the other routes find them with the next request. Phone routes work through
 * `sandbox.sip`, which may be absent, and ringing needs a line that is registered there.
 */
import type { FastifyInstance } from "fastify";
import type { PopupData } from "../../src/api/records/home";
import { accounts } from "../accounts";
import { ErrorResponse } from "../ErrorResponse";
import type { Fault } from "../Faults";
import { type PushNotification, sendPushNotification } from "../pushNotifications";
import type { Sandbox } from "../Sandbox";
import type { Caller } from "../sip/ContactCall";
import { addCustomer, findCustomer } from "../world/customers";
import { notificationTypes } from "../world/notifications";
import type { WorldOptions } from "../world/World";

interface AgentRequest {
  username: string;
}

/**
 * `from` takes the place of the caller's `number`, so that it can be left out; the other caller
 * fields are passed on to the call.
 */
interface RingRequest extends AgentRequest, Omit<Caller, "number"> {
  /** The caller's phone number, by default a sample number. Empty for an anonymous caller. */
  from?: string;
  /** The name under which an unknown caller is added to the call center's customers. */
  name?: string;
}

/** Routes below `/sandbox` that simulate events and faults, for tests and for manual testing. */
export function controlRoutes(app: FastifyInstance, sandbox: Sandbox) {
  app.get("/accounts", () => ({ success: true, accounts }));

  app.post<{ Body: WorldOptions | undefined }>("/reset", ({ body }) => {
    // Without a body, the world is created again with no options set.
    sandbox.reset(body ?? {});
    return { success: true };
  });

  app.post<{ Body: Fault }>("/faults", ({ body }) => {
    // Also catches a request without a body, before anything is added.
    if (!body?.path) {
      throw new ErrorResponse({ message: "A fault needs a path" }, 400);
    }
    sandbox.faults.add(body);
    return { success: true };
  });

  app.delete("/faults", () => {
    sandbox.faults.clear();
    return { success: true };
  });

  app.get<{ Querystring: { path?: string; method?: string } }>("/received", ({ query }) => ({
    success: true,
    requests: sandbox.requestLog.find(query),
  }));

  app.delete("/received", () => {
    sandbox.requestLog.clear();
    return { success: true };
  });

  app.post<{ Body: AgentRequest & { verified: boolean; notes?: string } }>("/applications", ({ body }) => {
    const agent = sandbox.getAgentByUsername(body?.username);
    const { user, subscriptions, uid } = agent;
    // Only an agent who has applied has `kyc`, so there would be nothing to decide on for others.
    if (!user.kyc) {
      throw new ErrorResponse({ message: `${user.username} has not applied` }, 409);
    }
    user.kyc.verified = body.verified ? 1 : 0;
    // A decision without notes clears those of an earlier one.
    user.kyc.notes = body.notes ?? null;
    // Status 2 is not enough for `checkSubscription`, which wants 1. The subscription id combines
    // both numbers: uid 7 and job 101 give 7101. An agent with a subscription of any status is
    // left as is.
    if (body.verified && subscriptions.size === 0) {
      // Invites a newly verified agent to a job, because the agent has none yet.
      subscriptions.set(101, { id: uid * 1000 + 101, status: 2 });
    }
    const { applicationVerified, applicationRejected } = notificationTypes;
    const data = { type: body.verified ? applicationVerified : applicationRejected };
    const result = body.verified ? "Hồ sơ của bạn đã được duyệt" : "Hồ sơ của bạn đã bị từ chối";
    // Sent last, so that an application that reloads on the notification finds the new decision.
    sendPushNotification(sandbox, { title: "Kestrel", body: result, data }, agent);
    return { success: true };
  });

  app.post<{ Body: AgentRequest & { job: number; status: number } }>("/subscriptions", ({ body }) => {
    const agent = sandbox.getAgentByUsername(body?.username);
    const job = sandbox.getJob(body.job);
    // Subscriptions are stored by job id, so this replaces an existing one for the same job.
    agent.subscriptions.set(job.id, { id: agent.uid * 1000 + job.id, status: body.status });
    return { success: true };
  });

  app.post<{ Body: AgentRequest & { popup: PopupData } }>("/popup", ({ body }) => {
    sandbox.getAgentByUsername(body?.username).popup = body.popup;
    return { success: true };
  });

  // Sends a push notification to one agent, or to all agents if there is no `username`. If its `data` has a
  // `type`, it is also added to the inbox.
  app.post<{ Body: Partial<PushNotification> & { username?: string } }>("/notice", ({ body }) => {
    const { username, title = "Kestrel", body: text = "", data = null } = body ?? {};
    const agent = username ? sandbox.getAgentByUsername(username) : undefined;
    return { success: true, id: sendPushNotification(sandbox, { title, body: text, data }, agent) };
  });

  app.get("/update", () => ({ success: true, update: sandbox.update }));

  app.post<{ Body: Record<string, unknown> }>("/update", ({ body }) => {
    // Stored for clients that ask for it later with GET, and published below to those that are
    // connected now.
    sandbox.update = body ?? {};
    return { success: true, id: sandbox.eventStream.publish("update", sandbox.update) };
  });

  app.delete("/update", () => {
    // Only affects later GET requests, because nothing is published.
    sandbox.update = null;
    return { success: true };
  });

  app.get<{ Querystring: { device?: string; after?: string } }>("/events", (request, reply) => {
    // Browsers send this header when they reconnect to an event stream, so it is more recent than
    // `after`, which stays the same in the URL.
    const after = request.headers["last-event-id"] ?? request.query.after;
    // Keeps Fastify from sending a reply of its own when the handler returns. From here on, status
    // and headers have to be written to the raw response, before the stream writes any event.
    reply.hijack();
    reply.raw.writeHead(200, {
      "Content-Type": "text/event-stream",
      "Cache-Control": "no-store",
      "Access-Control-Allow-Origin": "*",
    });
    // A client without a position must stay undefined, because `Number(undefined)` would give NaN.
    const lastEventId = after === undefined ? undefined : Number(after);
    sandbox.eventStream.subscribe(reply.raw, request.query.device ?? "", lastEventId);
  });

  // Returns the SIP user of the agent. An agent without a SIP account, a sandbox without SIP and a
  // line that is not registered all end in the same 409.
  const requireRegisteredLine = (username?: string): string => {
    const { user } = sandbox.getAgentByUsername(username);
    const line = user.sip_account?.sip_user;
    if (!line || !sandbox.sip?.isRegistered(line)) {
      throw new ErrorResponse({ message: `${user.username} has no registered line` }, 409);
    }
    return line;
  };

  app.post<{ Body: RingRequest }>("/ring", ({ body }) => {
    const line = requireRegisteredLine(body?.username);
    // The sample number applies only if `from` is missing. An empty text is kept and makes the
    // caller anonymous.
    const { from: number = "0120000005", name, waitsFor, talksFor } = body;
    // An anonymous caller is not added, and a known customer keeps the stored name. This happens
    // before the phone rings, so that the name can be looked up during the call.
    if (number && name && !findCustomer(sandbox.world, number)) {
      addCustomer(sandbox.world.customers, number, name);
    }
    return { success: true, call: sandbox.sip?.ring(line, { number, waitsFor, talksFor }) };
  });

  app.post<{ Body: AgentRequest }>("/mute", ({ body }) => {
    sandbox.sip?.makeHalfOpen(requireRegisteredLine(body?.username));
    return { success: true };
  });

  // Ends a call from the customer's side. `call` is the id that "/ring" has returned, or an id from "/calls".
  app.post<{ Body: { call?: string } | undefined }>("/hang-up", ({ body }) => {
    sandbox.sip?.hangUp(body?.call ?? "");
    return { success: true };
  });

  // Without SIP there are no calls, and the list is empty.
  app.get("/calls", () => ({ success: true, calls: sandbox.sip?.calls ?? [] }));
}
