/** The terms of a team: how its agents are paid and who can join. */
export interface TeamConfig {
  /** The leader's share of the money for each call of a member, 0 to 1. */
  bonnus: number;
  /** The extra experience points that members get for each call, as a share of the call's own points, 0 to 1. */
  bonnus_exp: number;
  /** The maximum amount of money that the leader can earn from one member. */
  max_bonnus: number;
  max_mem: number;
  /** Only agents with fewer experience points than this may join. */
  max_exp_canjoin: number;
}

export interface TeamMember {
  uid: number;
  fullname: string;
  avatar?: string | null;
  exp: number;
  /** The money that the leader has earned from this member. Only sent to the leader. */
  paid_bonnus?: number | null;
}

interface TeamBasics {
  id: number;
  /** The leader's uid. */
  uid: number;
  title: string;
  /** The URL of the team's picture; empty without one. */
  icon: string;
  exp: number;
}

export interface Team extends TeamBasics, TeamConfig {
  /** Only sent to the leader and to agents who searched for the team by it. */
  code?: string | null;
  /** The id of the team's chat group; empty without one. */
  chatid: number | "";
  leader: { uid: number; fullname: string };
  /** Without the leader. */
  members: TeamMember[];
}

/** An entry in the list of the best teams. */
export interface FeaturedTeam extends TeamBasics {
  /** The leader's name. */
  fullname: string;
  /** The number of members, without the leader. */
  members: number;
  max_mem: number;
}
