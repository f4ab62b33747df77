import type { FastifyInstance } from "fastify";
import type { ContactCallHistoryEntry } from "../../src/api/records/call";
import { ErrorResponse } from "../ErrorResponse";
import { createConversation } from "../media/conversation";
import { type PageParams, paginate } from "../paging";
import { sendWithRanges } from "../ranges";
import type { Sandbox } from "../Sandbox";
import type { SandboxCall } from "../world/calls";
import { enquiriesOf } from "../world/jobs";
import { matches } from "../world/search";
import { listCenterCalls } from "./callCenter";

interface CallsParams extends PageParams {
  status?: string;
  keywords?: string;
  /** If set, the list contains the calls of all agents with the contact `contact_id`. */
  history?: string;
  /** 1 for calls from the contact, 2 for calls to the contact. */
  type?: string;
  contact_id?: string;
}

/** Maps the status of an incoming call to the status of a job call. */
const jobCallStatuses: Record<string, string> = {
  missed: "not_answer",
  timeout: "not_answer",
  hangup: "cancel",
};

export function pastCallRoutes(api: FastifyInstance, sandbox: Sandbox) {
  const toHistoryEntry = (call: SandboxCall): ContactCallHistoryEntry => {
    const { id, job_id, from, to = "", contact = "", notes = "", status, duration = 0 } = call;
    const job = sandbox.getJob(job_id);
    const codes = new Map(enquiriesOf(job).map((enquiry) => [String(enquiry.id), enquiry.code]));
    return {
      id,
      job_id,
      title: job.title,
      from,
      to,
      phone: to,
      contact,
      notes,
      status,
      duration,
      data_provided: null,
      data_security: job.settings?.data_security ?? "0",
      call_at: Math.floor(call.at / 1000),
      recording: status === "success" && duration ? `sandbox://recordings/${id}.wav` : "",
      call_converted: call.converted ? 1 : 0,
      reported: call.reported ?? [],
      results: (call.results ?? []).map(({ enquiry_id, data }) => ({
        code: codes.get(enquiry_id) ?? enquiry_id,
        data,
      })),
      level_id: call.level_id ?? "",
      conversation_status: call.conversation_status ?? null,
      conversation_reason: call.conversation_reason ?? "",
      try_again: call.try_again ?? null,
    };
  };

  const callsFrom = (phone: string): ContactCallHistoryEntry[] =>
    listCenterCalls(sandbox)
      .filter(({ type, from }) => type === "inbound" && from === phone)
      .map((call) => ({ ...call, status: jobCallStatuses[call.status] ?? call.status }));

  // The agent's own calls, or all calls with one contact, latest first.
  api.get<{ Params: { id: string }; Querystring: CallsParams }>("/jobs/:id/calls", (request) => {
    const agent = sandbox.requireAgent(request);
    const { params, query } = request;
    const { status, keywords = "", history, type, contact_id } = query;
    const phone = sandbox.world.customers.find(({ id }) => String(id) === contact_id)?.phone;
    if (history && type === "1") {
      return { success: true, calls: paginate(phone ? callsFrom(phone) : [], query) };
    }
    const isWanted = history
      ? ({ to }: SandboxCall) => phone !== undefined && to === phone
      : (call: SandboxCall) =>
          call.uid === agent.uid &&
          (params.id === "all" || String(call.job_id) === params.id) &&
          (!status || call.status === status) &&
          matches(keywords, String(call.id), call.contact, call.to);
    const matchingCalls = sandbox.world.calls.filter(isWanted).sort((a, b) => b.at - a.at);
    // Only the calls of this page are converted, because there may be thousands.
    const page = paginate(matchingCalls, query);
    return { success: true, calls: { ...page, data: page.data.map(toHistoryEntry) } };
  });
}

/** The recordings of calls. They need no session token, because players do not send one. */
export function recordingRoutes(app: FastifyInstance, sandbox: Sandbox) {
  app.get<{ Params: { name: string } }>("/recordings/:name", (request, reply) => {
    const id = request.params.name.replace(/\.wav$/, "");
    const duration = sandbox.world.calls.find((call) => String(call.id) === id)?.duration;
    if (!duration) {
      throw new ErrorResponse({}, 404);
    }
    return sendWithRanges(request, reply.type("audio/wav"), createConversation(duration));
  });
}
