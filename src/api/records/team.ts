/** What a team earns for its people. */
export interface TeamConfig {
  /** The leader's share of the money for each call of a member, 0 to 1. */
  bonnus: number;
  /** What members gain on top of the exp of each call, 0 to 1. */
  bonnus_exp: number;
  /** The most that the leader gets from one member. */
  max_bonnus: number;
  max_mem: number;
  /** Only agents with less exp may join. */
  max_exp_canjoin: number;
}

export interface TeamMember {
  uid: number;
  fullname: string;
  avatar?: string | null;
  exp: number;
  /** What the leader got from this member so far; told to the leader only. */
  paid_bonnus?: number | null;
}

interface TeamBasics {
  id: number;
  /** The leader. */
  uid: number;
  title: string;
  /** The address of its picture; empty without one. */
  icon: string;
  exp: number;
}

export interface Team extends TeamBasics, TeamConfig {
  /** Told to the leader, and to whoever found the team by it. */
  code?: string | null;
  /** The team's chat group; empty when there is none. */
  chatid: number | "";
  leader: { uid: number; fullname: string };
  /** Without the leader. */
  members: TeamMember[];
}

/** A row of the best teams. */
export interface FeaturedTeam extends TeamBasics {
  /** The leader's name. */
  fullname: string;
  /** How many, without the leader. */
  members: number;
  max_mem: number;
}
