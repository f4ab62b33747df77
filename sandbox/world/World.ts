/*
 * Builds the whole state of the sandbox in memory as one `World`. `createWorld` runs the
 * generators in the order of their dependencies: agents and jobs come first, contacts and calls
 * build on them, and the wallet needs the calls and the teams. The parts refer to each other by
 * ids such as `uid` and `job_id`, so they have to come from the same run.
 */
import { ChatWorld } from "../chat/world/ChatWorld";
import { linkTeamChats } from "../teamChat";
import { type Agent, createAgents } from "./agents";
import { type CenterCall, createCenterCalls, type SandboxTicket } from "./callCenter";
import { createPastCalls, type SandboxCall } from "./calls";
import { createContacts, type SandboxContact } from "./contacts";
import { type Customer, createCustomers } from "./customers";
import { createPosts, type SandboxPost } from "./feed";
import { createJobs, type SandboxJob } from "./jobs";
import { createNotifications, type SandboxNotification } from "./notifications";
import { describePastCalls } from "./pastCalls";
import { createTeams, type SandboxTeam } from "./teams";
import { createWallet, type Wallet } from "./wallet";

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
  /** The agents by session token. */
  sessions: Map<string, Agent>;
  chat: ChatWorld;
  customers: Customer[];
  /** The sample calls in the call center's log. `listCenterCalls` adds the calls since the start or the last reset. */
  centerCalls: CenterCall[];
  /** The actions that the application reported for each call, by SIP call id. */
  reportedActions: Map<string, string[]>;
  tickets: SandboxTicket[];
  wallet: Wallet;
  notifications: SandboxNotification[];
  teams: SandboxTeam[];
  posts: SandboxPost[];
  /** Milliseconds since the epoch. */
  createdAt: number;
}

export interface WorldOptions {
  /** How many jobs are open for subscription. */
  openJobs?: number;
}

export function createWorld({ openJobs = 26 }: WorldOptions = {}): World {
  // The clock is read once so that all parts agree on the present. Calls and posts take
  // milliseconds, while contacts, the wallet, notifications and the call center take whole
  // seconds, rounded down so that they never lie ahead of `now`.
  const now = Date.now();
  const nowSeconds = Math.floor(now / 1000);
  const agents = createAgents();
  const jobs = createJobs(openJobs);
  const contacts = createContacts(jobs, nowSeconds);
  const customers = createCustomers();
  const generatedCalls = createPastCalls(agents, jobs, now);
  // The generated calls all have the id 0 until this step, so the wallet and the posts must
  // receive `calls` and not `generatedCalls`.
  const calls = describePastCalls({ agents, jobs, contacts, calls: generatedCalls }, customers, now);
  const teams = createTeams(agents);
  const wallet = createWallet({ agents, jobs, calls, teams }, nowSeconds);
  const chat = new ChatWorld(agents);
  // The result is not used: the call works through its effect on the objects passed in, so both
  // must exist by now.
  linkTeamChats(chat, teams);
  return {
    agents,
    jobs,
    contacts,
    calls,
    files: new Map(),
    sessions: new Map(),
    chat,
    customers,
    centerCalls: createCenterCalls(agents, customers, nowSeconds),
    reportedActions: new Map(),
    tickets: [],
    wallet,
    notifications: createNotifications(jobs, wallet.withdrawals, nowSeconds),
    teams,
    posts: createPosts(calls, now),
    createdAt: now,
  };
}
