/*
 * Manages teams: finding, creating, joining, editing, leaving and deleting them, and paying a
 * leader for the members' calls. A team holds its leader in `uid` and the others in the map
 * `members`, from a member's uid to the bonus paid for that member. The leader is not in the map,
 * so sums over the team must add the leader separately. Routes for leaders go through
 * `requireLedTeam`, and both ways of removing a member end in `removeMember`.
 */
import type { FastifyInstance, FastifyRequest } from "fastify";
import type { FeaturedTeam, Team } from "../../src/api/records/team";
import { ErrorResponse } from "../ErrorResponse";
import { type PageParams, paginate } from "../paging";
import type { Sandbox } from "../Sandbox";
import { createTeamChat, joinTeamChat } from "../teamChat";
import type { Agent } from "../world/agents";
import { addLeaderShare, MIN_EXP_TO_CREATE, type SandboxTeam, teamOf, teamTerms } from "../world/teams";
import { addTransactions, transactionTypes } from "../world/wallet";

/** Pays the team's leader for a member's call. Returns the extra experience points that the member earns. */
export function payTeamLeader({ world }: Sandbox, agent: Agent, exp: number, money: number): number {
  const { uid } = agent;
  const team = teamOf(world.teams, uid);
  const leader = world.agents.find((candidate) => candidate.uid === team?.uid);
  // Leaders earn no bonus on their own calls, and agents without a team earn none either.
  if (!team || !leader || leader === agent) {
    return 0;
  }
  // For a leader with a `partner_id`, `addLeaderShare` is not called at all and no money is paid.
  // The member still gets the extra experience below.
  const amount = leader.user.partner_id ? 0 : addLeaderShare(team, uid, money);
  if (amount > 0) {
    // The balance and the wallet entry must change together, or the leader's transactions no
    // longer explain the balance.
    leader.user.balance2 += amount;
    const at = Math.floor(Date.now() / 1000);
    addTransactions(world.wallet, { id: 0, uid: leader.uid, type: transactionTypes.teamBonus, amount, at });
  }
  // The bonus is a share of the call's exp, rounded to a whole number: 25 exp at 0.1 is 2.5 and
  // gives 3.
  return Math.round(exp * team.bonnus_exp);
}

export function teamRoutes(api: FastifyInstance, sandbox: Sandbox) {
  const userOf = (uid: number) => sandbox.world.agents.find((agent) => agent.uid === uid)?.user;
  // Adds the leader's uid to those of the members and sums their present exp. An agent who cannot
  // be found counts as 0.
  const expOf = ({ uid, members }: SandboxTeam) =>
    [uid, ...members.keys()].reduce((sum, agentUid) => sum + (userOf(agentUid)?.exp ?? 0), 0);

  /**
   * Returns a team as the API sends it to an agent. Only the leader receives `paid_bonnus`. The leader receives `code`,
   * and so does an agent who has searched for the team by this code.
   */
  const toTeam = (team: SandboxTeam, { uid }: Agent, includesCode = false): Team => {
    const isLeader = team.uid === uid;
    // `code` and `members` are taken out so that they can be added back under conditions or in
    // another form. All other fields of the team are sent as they are, including ones added later.
    const { code, members, ...fields } = team;
    return {
      ...fields,
      ...((isLeader || includesCode) && { code }),
      exp: expOf(team),
      leader: { uid: team.uid, fullname: userOf(team.uid)?.fullname ?? "" },
      members: [...members].map(([member, paid_bonnus]) => ({
        uid: member,
        fullname: userOf(member)?.fullname ?? "",
        avatar: userOf(member)?.avatar,
        exp: userOf(member)?.exp ?? 0,
        ...(isLeader && { paid_bonnus }),
      })),
    };
  };

  const findTeam = (id: string): SandboxTeam => {
    // Compares as strings, so an id that is not a number finds no team and gives 404.
    const team = sandbox.world.teams.find((candidate) => String(candidate.id) === id);
    if (!team) {
      throw new ErrorResponse({ message: "Không tìm thấy nhóm." }, 404);
    }
    return team;
  };

  /** Returns the team in the request's path, or rejects the request if the agent is not its leader. */
  const requireLedTeam = (request: FastifyRequest<{ Params: { id: string } }>): SandboxTeam => {
    const { uid } = sandbox.requireAgent(request);
    const team = findTeam(request.params.id);
    if (team.uid !== uid) {
      throw new ErrorResponse({ message: "Chỉ trưởng nhóm mới làm được việc này." }, 403);
    }
    return team;
  };

  api.get<{ Querystring: PageParams }>("/teams", (request) => {
    sandbox.requireAgent(request);
    // `map` creates a new array, so the sort does not reorder the world's teams. `members` is a
    // plain count here and leaves out the leader.
    const teams = sandbox.world.teams
      .map((team): FeaturedTeam => {
        const { id, uid, title, icon, max_mem, members } = team;
        const fullname = userOf(uid)?.fullname ?? "";
        return { id, uid, fullname, title, icon, max_mem, members: members.size, exp: expOf(team) };
      })
      .sort((a, b) => b.exp - a.exp);
    return { success: true, teams: paginate(teams, request.query) };
  });

  api.get("/teams/myTeam", (request) => {
    const agent = sandbox.requireAgent(request);
    // Having no team is a normal answer here, sent as null rather than as an error.
    const team = teamOf(sandbox.world.teams, agent.uid);
    return { success: true, team: team ? toTeam(team, agent) : null };
  });

  api.get("/teams/config", (request) => {
    const { user } = sandbox.requireAgent(request);
    // The same threshold is checked again when the team is created, because a client can skip this
    // request.
    if (user.exp < MIN_EXP_TO_CREATE) {
      throw new ErrorResponse({ message: "Bạn chưa đủ exp để tạo nhóm." });
    }
    return { success: true, configuration: teamTerms };
  });

  api.get<{ Params: { code: string } }>("/teams/code/:code", (request) => {
    const agent = sandbox.requireAgent(request);
    // Codes are stored in capitals, so typed input is adapted to them: " nhom12 " finds "NHOM12".
    const code = request.params.code.trim().toUpperCase();
    const team = sandbox.world.teams.find((candidate) => candidate.code === code);
    if (!team) {
      throw new ErrorResponse({ message: "Không có nhóm nào mang mã này." });
    }
    return { success: true, team: toTeam(team, agent, true) };
  });

  // Fastify prefers fixed paths to parameters, so `/teams/myTeam` and `/teams/config` do not
  // arrive here, whatever the order of registration.
  api.get<{ Params: { id: string } }>("/teams/:id", (request) => ({
    success: true,
    team: toTeam(findTeam(request.params.id), sandbox.requireAgent(request)),
  }));

  // Keeps each agent in one team at most. Creating and joining both call it before they change
  // anything.
  const checkHasNoTeam = ({ uid }: Agent) => {
    if (teamOf(sandbox.world.teams, uid)) {
      throw new ErrorResponse({ message: "Bạn đã ở trong một nhóm." });
    }
  };

  api.post<{ Body: { title?: string; icon?: string } }>("/teams", (request) => {
    const agent = sandbox.requireAgent(request);
    const { title, icon = "" } = request.body ?? {};
    checkHasNoTeam(agent);
    if (!title || agent.user.exp < MIN_EXP_TO_CREATE) {
      throw new ErrorResponse({ message: "Bạn chưa thể tạo nhóm này." });
    }
    const { teams } = sandbox.world;
    const id = Math.max(...teams.map((team) => team.id)) + 1;
    // The terms come first so that the team's own fields win over them. They are copied at this
    // moment and belong to the team from then on. Team 12 gets the code "NHOM12"; without a chat,
    // `chatid` stays empty.
    teams.push({
      ...teamTerms,
      id,
      uid: agent.uid,
      title,
      icon,
      members: new Map(),
      code: `NHOM${id}`,
      chatid: sandbox.chat ? createTeamChat(sandbox.chat, title, agent.uid) : "",
    });
    return { success: true };
  });

  api.post<{ Params: { id: string } }>("/teams/:id", (request) => {
    const agent = sandbox.requireAgent(request);
    const team = findTeam(request.params.id);
    checkHasNoTeam(agent);
    // An agent may join only while below the team's exp limit: with a limit of 500, 499 is
    // accepted and 500 is not. `members` does not contain the leader, so `max_mem` is the number
    // of members besides the leader.
    if (agent.user.exp >= team.max_exp_canjoin || team.members.size >= team.max_mem) {
      throw new ErrorResponse({ message: "Bạn không vào được nhóm này." });
    }
    // The 0 is the bonus paid for this member so far.
    team.members.set(agent.uid, 0);
    if (sandbox.chat) {
      joinTeamChat(sandbox.chat, team.chatid, agent.uid);
    }
    return { success: true };
  });

  api.put<{ Params: { id: string }; Body: { title?: string; icon?: string } }>("/teams/:id", (request) => {
    const team = requireLedTeam(request);
    const { title, icon } = request.body ?? {};
    if (!title && !icon) {
      throw new ErrorResponse();
    }
    // An empty or missing value keeps the old one, so a client can send just the field that
    // changes.
    team.title = title || team.title;
    team.icon = icon || team.icon;
    return { success: true };
  });

  // `delete` returns false if the uid was not in the map, so a single call both removes and
  // checks. A leader is not in the map and therefore gets this error when trying to leave.
  const removeMember = (team: SandboxTeam, uid: number) => {
    if (!team.members.delete(uid)) {
      throw new ErrorResponse({ message: "Người này không ở trong nhóm." });
    }
    return { success: true };
  };

  api.post<{ Params: { id: string } }>("/teams/:id/leave", (request) =>
    removeMember(findTeam(request.params.id), sandbox.requireAgent(request).uid),
  );

  // Only the leader can remove others. The uid is converted because the keys of `members` are
  // numbers.
  api.post<{ Params: { id: string; uid: string } }>("/teams/:id/kick/:uid", (request) =>
    removeMember(requireLedTeam(request), Number(request.params.uid)),
  );

  // The team's chat group is not deleted, so that its messages can still be read.
  api.delete<{ Params: { id: string } }>("/teams/:id", (request) => {
    const team = requireLedTeam(request);
    // The leader has to wait until the members have left, or remove them first.
    if (team.members.size > 0) {
      throw new ErrorResponse({ message: "Nhóm vẫn còn thành viên." });
    }
    const { teams } = sandbox.world;
    // Removes the team from the shared array in place. `indexOf` finds it because `requireLedTeam`
    // returns the stored object itself and not a copy.
    teams.splice(teams.indexOf(team), 1);
    return { success: true };
  });
}
