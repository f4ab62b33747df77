import { ChatWorld } from "../chat/world/ChatWorld";
import { type Agent, createAgents } from "./agents";
import { createPastCalls, type SandboxCall } from "./calls";
import { createContacts, type SandboxContact } from "./contacts";
import { createJobs, type SandboxJob } from "./jobs";

export interface StoredFile {
  content: Buffer;
  type: string;
}

export interface World {
  agents: Agent[];
  jobs: SandboxJob[];
  contacts: SandboxContact[];
  calls: SandboxCall[];
  files: Map<string, StoredFile>;
  /** The agent of each session token. */
  sessions: Map<string, Agent>;
  chat: ChatWorld;
}

export interface WorldOptions {
  /** How many jobs are open for subscription. */
  openJobs?: number;
}

export function createWorld({ openJobs = 26 }: WorldOptions = {}): World {
  const now = Date.now();
  const agents = createAgents();
  const jobs = createJobs(openJobs);
  return {
    agents,
    jobs,
    contacts: createContacts(jobs, Math.floor(now / 1000)),
    calls: createPastCalls(agents, jobs, now),
    files: new Map(),
    sessions: new Map(),
    chat: new ChatWorld(agents),
  };
}
