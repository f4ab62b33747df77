import type { TeamConfig } from "../../src/api/records/team";
import type { Agent } from "./agents";

export interface SandboxTeam extends TeamConfig {
  id: number;
  /** The leader's uid. */
  uid: number;
  title: string;
  icon: string;
  code: string;
  /** The id of the team's chat group; empty without one. */
  chatid: number | "";
  /** The money that the leader has earned from each member, by the member's uid. */
  members: Map<number, number>;
}

/** The terms of every new team. */
export const teamTerms: TeamConfig = {
  bonnus: 0.05,
  bonnus_exp: 0.2,
  max_bonnus: 500000,
  max_mem: 10,
  max_exp_canjoin: 5000,
};

/** The experience points that an agent needs to create a team. */
export const MIN_EXP_TO_CREATE = 1000;

/** The title, the code and the icon of the colleagues' teams. */
const teamTemplates = [
  ["Nhóm Sáo Đá", "SAODA", "sandbox://pictures/team-starling.png"],
  ["Hẹn Là Gọi", "HENLAGOI", ""],
  ["Nhóm Bồ Câu", "BOCAU", "sandbox://pictures/team-dove.png"],
  ["Sáng Sớm Gọi Ngay", "SANGSOM", ""],
] as const;

export const teamOf = (teams: SandboxTeam[], uid: number): SandboxTeam | undefined =>
  teams.find((team) => team.uid === uid || team.members.has(uid));

/** Calculates the leader's share of a member's income, adds it to the member's entry in the team and returns it. */
export function addLeaderShare(team: SandboxTeam, uid: number, money: number): number {
  const paidAmount = team.members.get(uid) ?? 0;
  const amount = Math.min(Math.round(money * team.bonnus), team.max_bonnus - paidAmount);
  team.members.set(uid, paidAmount + amount);
  return amount;
}

/** Creates a team that the first agent leads, and a few teams of colleagues. The third team of colleagues is full. */
export function createTeams(agents: Agent[]): SandboxTeam[] {
  const colleagues = agents.filter(({ password }) => !password).sort((a, b) => b.user.exp - a.user.exp);
  const newcomer = colleagues.findLast(({ user }) => user.exp < teamTerms.max_exp_canjoin);
  const firstAgentsTeam: SandboxTeam = {
    ...teamTerms,
    id: 31,
    uid: 1001,
    title: "Nhóm Chim Cắt",
    icon: "sandbox://pictures/team-falcon.png",
    code: "CHIMCAT",
    chatid: "",
    members: new Map([1002, 1007, newcomer?.uid].flatMap((uid) => (uid ? [[uid, 0]] : []))),
  };
  const otherColleagues = colleagues.filter((colleague) => colleague !== newcomer);
  const otherTeams = teamTemplates.map(([title, code, icon], index): SandboxTeam => {
    const members = otherColleagues.filter(
      (_, position) => position >= teamTemplates.length && position % teamTemplates.length === index,
    );
    return {
      ...teamTerms,
      id: 32 + index,
      uid: otherColleagues[index]?.uid ?? 0,
      title,
      icon,
      code,
      chatid: "",
      max_mem: index === 2 ? members.length : teamTerms.max_mem,
      members: new Map(members.map(({ uid }) => [uid, 0])),
    };
  });
  return [firstAgentsTeam, ...otherTeams];
}
