import type { FastifyRequest } from "fastify";
import type { ChatServer } from "./chat/ChatServer";
import { ErrorResponse } from "./ErrorResponse";
import { EventStream } from "./EventStream";
import { Faults } from "./Faults";
import { RequestLog } from "./RequestLog";
import type { SipServer } from "./sip/SipServer";
import type { Agent } from "./world/agents";
import type { SandboxJob } from "./world/jobs";
import { createWorld, type World, type WorldOptions } from "./world/World";

/** The state of a running sandbox, which all its routes share. */
export class Sandbox {
  readonly faults = new Faults();
  readonly requestLog = new RequestLog();
  readonly eventStream = new EventStream();
  /** The simulated new version of the application, which is offered as an update; null if there is none. */
  update: Record<string, unknown> | null = null;
  sip?: SipServer;
  chat?: ChatServer;
  world: World = createWorld();

  reset(options?: WorldOptions) {
    this.world = createWorld(options);
    this.faults.clear();
    this.requestLog.clear();
    this.eventStream.clear();
    this.update = null;
    this.chat?.reset();
  }

  findAgent(request: FastifyRequest): Agent | undefined {
    const token = request.headers.authorization?.replace(/^Bearer /, "");
    return token ? this.world.sessions.get(token) : undefined;
  }

  /** Finds an agent by the token for the intranet feed, which differs from the session token. */
  findAgentByFeedToken(token: unknown): Agent | undefined {
    return token ? this.world.agents.find(({ user }) => user.tessel_token === token) : undefined;
  }

  /** Finds the agent that a request to `/sandbox` names, or rejects the request. */
  getAgentByUsername(username: string | undefined): Agent {
    const agent = this.world.agents.find(({ user }) => user.username && user.username === username);
    if (!agent) {
      throw new ErrorResponse({ message: `There is no agent called ${username}` }, 404);
    }
    return agent;
  }

  /** Returns the agent who sent the request, or rejects the request if it has no valid session token. */
  requireAgent(request: FastifyRequest): Agent {
    const agent = this.findAgent(request);
    if (!agent) {
      throw new ErrorResponse({ message: "Phiên đăng nhập đã hết hạn." }, 401);
    }
    return agent;
  }

  getJob(id: string | number): SandboxJob {
    const job = this.world.jobs.find((candidate) => candidate.id === Number(id));
    if (!job) {
      throw new ErrorResponse({ message: "Không tìm thấy công việc." }, 404);
    }
    return job;
  }
}
