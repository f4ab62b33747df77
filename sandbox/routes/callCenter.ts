/*
 * Serves the call center: its call log, numbers, customers, tickets and users. The log is not
 * stored as such but built for each request from the SIP calls, the actions that the application
 * reported for them and the older entries in the world. The reporting routes therefore change the
 * log indirectly, by adding to the reported actions, which decide whether and with what status an
 * outgoing call appears. Customers and tickets are changed directly in the world.
 */
import type { FastifyInstance } from "fastify";
import type { TicketCreateRequest, TicketUpdateRequest } from "../../src/api/records/callCenter";
import { userIdOfAgent } from "../chat/world/ChatWorld";
import { ErrorResponse } from "../ErrorResponse";
import { type PageParams, paginate } from "../paging";
import type { Sandbox } from "../Sandbox";
import type { SipCallRecord } from "../sip/ContactCall";
import type { Agent } from "../world/agents";
import { type CenterCall, centerNumbers, type SandboxTicket, ticketAttributes } from "../world/callCenter";
import { addCustomer, findCustomer } from "../world/customers";
import { matches } from "../world/search";

/**
 * Takes milliseconds and returns whole seconds, rounded down: from 1000 until 3900 gives 2. A
 * negative span becomes 0.
 */
const secondsBetween = (from: number, until: number) => Math.max(0, Math.floor((until - from) / 1000));

/** The log entry of a customer's call to an agent. */
function createIncomingEntry(
  call: SipCallRecord,
  id: number,
  agent: Agent | undefined,
  wasBusy: boolean,
): CenterCall {
  const { number, startedAt, answeredAt, endedAt, ending } = call;
  // A refusal while the agent was busy came from the application and not from the agent, so the
  // entry becomes "missed" and carries no agent's name.
  const isRefused = ending === "refused" && !wasBusy;
  return {
    id,
    type: "inbound",
    status: answeredAt ? "success" : isRefused ? "reject" : "missed",
    from: number,
    to: centerNumbers[0]?.number ?? "",
    agent_fullname: answeredAt || isRefused ? agent?.user.fullname : "",
    call_at: Math.floor(startedAt / 1000),
    duration: answeredAt ? secondsBetween(answeredAt, endedAt ?? Date.now()) : 0,
    waiting_duration: secondsBetween(startedAt, answeredAt ?? endedAt ?? Date.now()),
  };
}

/** The log entry of an agent's call to a customer, with the status that the application reported. */
function createOutgoingEntry(
  call: SipCallRecord,
  id: number,
  agent: Agent | undefined,
  actions: string[],
): CenterCall {
  // The number consists of parts joined by underscores, of which the first and the fourth matter:
  // "a_b_c_d" gives from "a" and to "d". Absent parts become empty strings.
  const [from = "", , , to = ""] = call.number.split("_");
  const lastAction = actions.at(-1) ?? "";
  // One "answered" anywhere in the list means success, whatever followed. Otherwise the last
  // action decides, so a list that ends with "terminated" gives "hangup".
  const hasTalked = actions.includes("answered");
  return {
    id,
    type: "outbound",
    status: hasTalked ? "success" : lastAction === "terminated" ? "hangup" : lastAction,
    from,
    to,
    agent_fullname: agent?.user.fullname,
    call_at: Math.floor(call.startedAt / 1000),
    duration: call.answeredAt ? secondsBetween(call.answeredAt, call.endedAt ?? Date.now()) : 0,
    waiting_duration: 0,
  };
}

/**
 * Returns the call center's log: answered and ended calls, latest first. An agent's call to a customer is only included
 * if the application has reported an action for it. Without one, it is a call for a job, which does not belong here.
 */
export function listCenterCalls({ world, sip, chat }: Sandbox): CenterCall[] {
  const calls = sip?.calls ?? [];
  const chatCalls = chat?.freeCalls.records ?? [];
  /**
   * Whether the agent was in another call when this call ended. The application then declines the new call by
   * itself, and the log shows it as missed.
   */
  const wasBusy = ({ id, user, startedAt, endedAt: at = startedAt }: SipCallRecord, agent?: Agent) => {
    // SIP calls are matched by account and chat calls by chat user, so either kind can make the
    // agent busy. For a call that ended at 50, another one from 20 to 60 counts, but one from 20
    // to 40 does not. A call without an end counts as still running.
    const chatUser = agent && userIdOfAgent(agent.uid);
    return [
      ...calls.filter((other) => other.id !== id && other.user === user),
      ...chatCalls.filter(({ from, to }) => from === chatUser || to === chatUser),
    ].some((other) => other.startedAt <= at && (other.endedAt ?? at) >= at);
  };
  const newCalls = calls.flatMap((call, index) => {
    const agent = world.agents.find(({ user }) => user.sip_account?.sip_user === call.user);
    // Numbered by the position among all SIP calls, before any are left out, so an entry keeps its
    // id when a ringing call before it gets its outcome. The first call has 8001.
    const id = 8001 + index;
    const actions = world.reportedActions.get(call.id);
    const isRinging = !call.answeredAt && !call.endedAt;
    if (call.startedAt < world.createdAt || isRinging) {
      return [];
    }
    if (call.direction === "incoming") {
      return createIncomingEntry(call, id, agent, wasBusy(call, agent));
    }
    return actions ? createOutgoingEntry(call, id, agent, actions) : [];
  });
  // Reversing in place is harmless to the SIP calls, because flatMap has returned a new array.
  return [...newCalls.reverse(), ...world.centerCalls];
}

interface CenterCallsParams extends PageParams {
  type?: string;
  status?: string;
  keywords?: string;
  from_time?: string;
  to_time?: string;
}

/**
 * The highest number that a ticket may have in each field; the lowest is 0. A field added here
 * also becomes mandatory for tickets.
 */
const maxOptionValues = { type: 3, priority: 3, status: 4 } as const;

export function callCenterRoutes(api: FastifyInstance, sandbox: Sandbox) {
  api.get<{ Querystring: CenterCallsParams }>("/cc/calls", (request) => {
    sandbox.requireAgent(request);
    const { type, status, keywords = "", from_time, to_time } = request.query;
    // Times are in seconds, like call_at. Without to_time, a call is compared with its own time
    // and passes. Filtering comes before paging, so that the total counts only the matching calls.
    const calls = listCenterCalls(sandbox).filter(
      (call) =>
        (!type || call.type === type) &&
        (!status || call.status === status) &&
        call.call_at >= Number(from_time ?? 0) &&
        call.call_at <= Number(to_time ?? call.call_at) &&
        matches(keywords, call.from, call.to, call.agent_fullname),
    );
    return { success: true, data: paginate(calls, request.query) };
  });

  api.get("/cc/numbers/", (request) => {
    sandbox.requireAgent(request);
    return { success: true, data: centerNumbers };
  });

  /** Stores an action that the application reported for a call. Agents can only report on their own calls. */
  const storeAction = (agent: Agent, callId: string, action: string) => {
    const { reportedActions } = sandbox.world;
    const call = sandbox.sip?.calls.find(({ id }) => id === callId);
    if (!action || (call && call.user !== agent.user.sip_account?.sip_user)) {
      throw new ErrorResponse({ message: "Không tìm thấy cuộc gọi." }, 404);
    }
    // Actions are appended in the order of arrival, which createOutgoingEntry relies on when it
    // takes the last one.
    reportedActions.set(callId, [...(reportedActions.get(callId) ?? []), action]);
    return { success: true };
  };

  // Records the very word that createOutgoingEntry searches for, so a pickup turns the entry into
  // a success.
  api.post<{ Params: { callId: string } }>("/cc/:callId/pickup", (request) =>
    storeAction(sandbox.requireAgent(request), request.params.callId, "answered"),
  );

  api.post<{ Params: { callId: string }; Body: { action?: string } }>("/cc/:callId/log", (request) =>
    storeAction(sandbox.requireAgent(request), request.params.callId, request.body?.action ?? ""),
  );

  api.post<{ Body: { sip_call_id?: string; status?: string } }>("/cc/call", (request) =>
    storeAction(sandbox.requireAgent(request), request.body?.sip_call_id ?? "", request.body?.status ?? ""),
  );

  api.get<{ Querystring: { phone?: string } }>("/contacts", (request) => {
    sandbox.requireAgent(request);
    // An explicit null keeps the data field in the response, since JSON leaves out undefined.
    return { success: true, data: findCustomer(sandbox.world, request.query.phone ?? "") ?? null };
  });

  api.post<{ Body: { phone?: string; fullname?: string } }>("/contacts", (request) => {
    sandbox.requireAgent(request);
    const { phone = "", fullname = "" } = request.body ?? {};
    if (!phone || !fullname) {
      throw new ErrorResponse({ message: "Thiếu số điện thoại hoặc tên." });
    }
    const { world } = sandbox;
    // A known phone number returns the existing customer with the old name, so no second customer
    // is added for it.
    return {
      success: true,
      data: findCustomer(world, phone) ?? addCustomer(world.customers, phone, fullname),
    };
  });

  api.get("/tickets/custom_properties/0", (request) => {
    sandbox.requireAgent(request);
    return { success: true, custom_attributes: ticketAttributes };
  });

  api.post<{ Body: Partial<TicketCreateRequest & TicketUpdateRequest> }>("/tickets", (request) => {
    const { uid } = sandbox.requireAgent(request);
    const { tickets, customers } = sandbox.world;
    // These four are kept out of the fields that an update merges, so a ticket keeps its id, call,
    // contact and phone.
    const { id, sip_call_id = "", contact_id = null, phone = "", ...fields } = request.body ?? {};
    // A missing option is not an integer and fails too, so updates must also send all three.
    // Priority 3 passes and 4 does not.
    const areOptionsValid = Object.entries(maxOptionValues).every(([field, maxValue]) => {
      const value = fields[field as keyof typeof maxOptionValues];
      return Number.isInteger(value) && Number(value) >= 0 && Number(value) <= maxValue;
    });
    if (!fields.subject || !areOptionsValid) {
      throw new ErrorResponse({ message: "Phiếu còn thiếu thông tin." });
    }
    const changes = fields as Omit<TicketUpdateRequest, "id">;
    if (id !== undefined) {
      const existingTicket = tickets.find((ticket) => String(ticket.id) === String(id));
      if (!existingTicket) {
        throw new ErrorResponse({ message: "Không tìm thấy phiếu." }, 404);
      }
      return { success: true, data: Object.assign(existingTicket, changes) };
    }
    const contact = customers.find((customer) => String(customer.id) === String(contact_id));
    // A new ticket needs a call, but its contact may be null. A contact id that is given must
    // belong to a known customer.
    if (!sip_call_id || (contact_id !== null && !contact)) {
      throw new ErrorResponse({ message: "Không tìm thấy cuộc gọi hoặc khách." });
    }
    // The spread comes first, so that the id and uid set here win over values in the request. Ids
    // count up from 601 with the length of the list, so they stay unique only while no ticket is
    // removed.
    const ticket: SandboxTicket = {
      ...changes,
      id: 601 + tickets.length,
      uid,
      sip_call_id,
      contact_id: contact?.id ?? null,
      phone,
    };
    tickets.push(ticket);
    return { success: true, data: ticket };
  });

  api.get<{ Querystring: PageParams & { keyword?: string; uid?: string } }>("/users", (request) => {
    sandbox.requireAgent(request);
    const { keyword = "", uid } = request.query;
    // Agents without a full name are left out. A given uid must match exactly, while the keyword
    // is compared with name, username and uid.
    const users = sandbox.world.agents
      .filter(({ user }) => user.fullname && (!uid || String(user.uid) === uid))
      .filter(({ user }) => matches(keyword, user.fullname, user.username, String(user.uid)))
      .map(({ user }) => ({ uid: user.uid, fullname: user.fullname, avatar: user.avatar }));
    return { success: true, users: paginate(users, request.query) };
  });
}
