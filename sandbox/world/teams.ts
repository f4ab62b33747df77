import type { TeamConfig } from "../../src/api/records/team";
import type { Agent } from "./agents";

export interface SandboxTeam extends TeamConfig {
  id: number;
  /** The leader. */
  uid: number;
  title: string;
  icon: string;
  code: string;
  /** The chat group; empty when there is none. */
  chatid: number | "";
  /** Without the leader, by uid: what the leader got from each. */
  members: Map<number, number>;
}

/** What every new team offers. */
export const teamTerms: TeamConfig = {
  bonnus: 0.05,
  bonnus_exp: 0.2,
  max_bonnus: 500000,
  max_mem: 10,
  max_exp_canjoin: 5000,
};

/** Who founds a team has worked for a while. */
export const expToFound = 1000;

/** The third has as many members as it may have. */
const names = [
  ["Nhóm Sáo Đá", "SAODA", "sandbox://pictures/team-starling.png"],
  ["Hẹn Là Gọi", "HENLAGOI", ""],
  ["Nhóm Bồ Câu", "BOCAU", "sandbox://pictures/team-dove.png"],
  ["Sáng Sớm Gọi Ngay", "SANGSOM", ""],
] as const;

export const teamOf = (teams: SandboxTeam[], uid: number): SandboxTeam | undefined =>
  teams.find((team) => team.uid === uid || team.members.has(uid));

/** Notes and answers what the leader gets when a member has earned money. */
export function shareOf(team: SandboxTeam, uid: number, money: number): number {
  const paid = team.members.get(uid) ?? 0;
  const amount = Math.min(Math.round(money * team.bonnus), team.max_bonnus - paid);
  team.members.set(uid, paid + amount);
  return amount;
}

/** The first agent leads a team; her colleagues have a few of their own, one of them full. */
export function createTeams(agents: Agent[]): SandboxTeam[] {
  const colleagues = agents.filter(({ password }) => !password).sort((a, b) => b.user.exp - a.user.exp);
  const newcomer = colleagues.findLast(({ user }) => user.exp < teamTerms.max_exp_canjoin);
  const own: SandboxTeam = {
    ...teamTerms,
    id: 31,
    uid: 1001,
    title: "Nhóm Chim Cắt",
    icon: "sandbox://pictures/team-falcon.png",
    code: "CHIMCAT",
    chatid: "",
    members: new Map([1002, 1007, newcomer?.uid].flatMap((uid) => (uid ? [[uid, 0]] : []))),
  };
  const free = colleagues.filter((colleague) => colleague !== newcomer);
  const others = names.map(([title, code, icon], index): SandboxTeam => {
    const members = free.filter((_, place) => place >= names.length && place % names.length === index);
    return {
      ...teamTerms,
      id: 32 + index,
      uid: free[index]?.uid ?? 0,
      title,
      icon,
      code,
      chatid: "",
      max_mem: index === 2 ? members.length : teamTerms.max_mem,
      members: new Map(members.map(({ uid }) => [uid, 0])),
    };
  });
  return [own, ...others];
}
