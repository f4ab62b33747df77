import type { FeaturedTeam, Team, TeamConfig } from "./records/team";
import type { Id } from "./records/user";
import { get, post, put, remove } from "./request";

interface TeamReply {
  team: Team;
}

/** The best teams, all on one page. */
export function getFeaturedTeams(token: string) {
  return get<{ teams: { data: FeaturedTeam[] } }>(token, ["teams"], { featured: 1 });
}

/** The agent's own team; `team` is empty for an agent without one. */
export function getMyTeam(token: string) {
  return get<{ team?: Team | null }>(token, ["teams", "myTeam"]);
}

export function getTeam(token: string, id: Id) {
  return get<TeamReply>(token, ["teams", id]);
}

export function findTeam(token: string, code: string) {
  return get<TeamReply>(token, ["teams", "code", code]);
}

/** The terms of a new team. The server rejects the request if the agent has too few experience points to create one. */
export function getTeamConfig(token: string) {
  return get<{ configuration: TeamConfig }>(token, ["teams", "config"]);
}

/** `icon` is the URL of an uploaded picture, or empty. The server creates the team's chat group itself. */
export function createTeam(token: string, team: { title: string; icon: string }) {
  return post(token, ["teams"], { ...team, chatid: "" });
}

export function joinTeam(token: string, id: Id) {
  return post(token, ["teams", id]);
}

export function updateTeam(token: string, id: Id, change: { icon: string } | { title: string }) {
  return put(token, ["teams", id], change);
}

/** Does not leave the team's chat group: the application has to do that separately. */
export function leaveTeam(token: string, id: Id) {
  return post(token, ["teams", id, "leave"]);
}

/** Does not remove the member from the team's chat group: the application has to do that separately. */
export function removeTeamMember(token: string, id: Id, uid: Id) {
  return post(token, ["teams", id, "kick", uid]);
}

export function deleteTeam(token: string, id: Id) {
  return remove(token, ["teams", id]);
}
