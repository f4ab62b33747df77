/*
 * Maps the flat text table to one group of texts for each look, so that components can share their
 * code and switch only the look. The types below are derived from these groups, which ties the
 * valid looks to the keys. The sentence builders combine a group's words with the figures of a
 * team and return the parts separately, so that a caller can style the figures or join everything
 * into plain text. Nothing here keeps state: another language only means calling the functions
 * with another table.
 */
import type { Team } from "../../../api/records/team";
import { MoneyHelper } from "../../../helpers/MoneyHelper";
import type { TextTable } from "../../../languages/TextTables";

/**
 * The texts about a team's leader, members, experience points and benefits. Each key is also the prefix of the style
 * names that belong to the texts.
 */
export const teamTexts = (texts: TextTable) => ({
  TELESALE_TEAM_LIST_ITEM: {
    leader: texts.TELESALE_TEAM_LIST_ITEM_LEADER_TITLE_TEXT,
    leaderMe: texts.TELESALE_TEAM_LIST_ITEM_LEADER_ME_TEXT,
    member: texts.TELESALE_TEAM_LIST_ITEM_MEMBER_SINGLE_TEXT,
    members: texts.TELESALE_TEAM_LIST_ITEM_MEMBER_MANY_TEXT,
    exp: texts.TELESALE_TEAM_LIST_ITEM_EXP_TITLE_TEXT,
    today: texts.TELESALE_TEAM_LIST_ITEM_EXP_TODAY_TEXT,
  },
  TELESALE_TEAM_JOIN_TEAM: {
    leader: texts.TELESALE_TEAM_JOIN_LEADER_TITLE_TEXT,
    leaderMe: null,
    member: texts.TELESALE_TEAM_JOIN_MEMBER_SINGLE_TEXT,
    members: texts.TELESALE_TEAM_JOIN_MEMBER_MANY_TEXT,
    exp: texts.TELESALE_TEAM_JOIN_EXP_TITLE_TEXT,
    today: texts.TELESALE_TEAM_JOIN_EXP_TODAY_TEXT,
    benefitMember1: texts.TELESALE_TEAM_JOIN_BENEFIT_MEMBER_PART_1_TEXT,
    benefitMember2: texts.TELESALE_TEAM_JOIN_BENEFIT_MEMBER_PART_2_TEXT,
  },
  TELESALE_TEAM_MY_INFORMATION: {
    leader: texts.TELESALE_TEAM_MY_INFORMATION_LEADER_TITLE_TEXT,
    leaderMe: texts.TELESALE_TEAM_MY_INFORMATION_LEADER_ME_TEXT,
    member: texts.TELESALE_TEAM_MY_INFORMATION_MEMBER_SINGLE_TEXT,
    members: texts.TELESALE_TEAM_MY_INFORMATION_MEMBER_MANY_TEXT,
    exp: texts.TELESALE_TEAM_MY_INFORMATION_EXP_TITLE_TEXT,
    today: texts.TELESALE_TEAM_MY_INFORMATION_EXP_TODAY_TEXT,
    benefitLeader1: texts.TELESALE_TEAM_MY_INFORMATION_BENEFIT_LEADER_PART_1_TEXT,
    benefitLeader2: texts.TELESALE_TEAM_MY_INFORMATION_BENEFIT_LEADER_PART_2_TEXT,
    benefitLeader3: texts.TELESALE_TEAM_MY_INFORMATION_BENEFIT_LEADER_PART_3_TEXT,
    benefitLeader4: texts.TELESALE_TEAM_MY_INFORMATION_BENEFIT_LEADER_PART_4_TEXT,
    benefitMember1: texts.TELESALE_TEAM_MY_INFORMATION_BENEFIT_MEMBER_PART_1_TEXT,
    benefitMember2: texts.TELESALE_TEAM_MY_INFORMATION_BENEFIT_MEMBER_PART_2_TEXT,
  },
  TELESALE_TEAM_DETAIL_INFORMATION: {
    leader: texts.TELESALE_TEAM_DETAIL_INFORMATION_LEADER_TITLE_TEXT,
    leaderMe: texts.TELESALE_TEAM_DETAIL_INFORMATION_LEADER_ME_TEXT,
    member: texts.TELESALE_TEAM_DETAIL_INFORMATION_MEMBER_SINGLE_TEXT,
    members: texts.TELESALE_TEAM_DETAIL_INFORMATION_MEMBER_MANY_TEXT,
    exp: texts.TELESALE_TEAM_DETAIL_INFORMATION_EXP_TITLE_TEXT,
    today: texts.TELESALE_TEAM_DETAIL_INFORMATION_EXP_TODAY_TEXT,
    benefitLeader1: texts.TELESALE_TEAM_DETAIL_INFORMATION_BENEFIT_LEADER_PART_1_TEXT,
    benefitLeader2: texts.TELESALE_TEAM_DETAIL_INFORMATION_BENEFIT_LEADER_PART_2_TEXT,
    benefitLeader3: texts.TELESALE_TEAM_DETAIL_INFORMATION_BENEFIT_LEADER_PART_3_TEXT,
    benefitLeader4: texts.TELESALE_TEAM_DETAIL_INFORMATION_BENEFIT_LEADER_PART_4_TEXT,
    benefitMember1: texts.TELESALE_TEAM_DETAIL_INFORMATION_BENEFIT_MEMBER_PART_1_TEXT,
    benefitMember2: texts.TELESALE_TEAM_DETAIL_INFORMATION_BENEFIT_MEMBER_PART_2_TEXT,
  },
});

/** The texts of the member lists. Each key is also the prefix of the style names that belong to the texts. */
export const memberTexts = (texts: TextTable) => ({
  TELESALE_TEAM_MY: {
    title: texts.TELESALE_TEAM_MY_MEMBER_TITLE_TEXT,
    empty: texts.TELESALE_TEAM_MY_EMPTY_MEMBER_TEXT,
    me: texts.TELESALE_TEAM_MY_MEMBER_ME_TITLE_TEXT,
    exp: texts.TELESALE_TEAM_MY_MEMBER_EXP_TITLE_TEXT,
    today: texts.TELESALE_TEAM_MY_MEMBER_EXP_TODAY_TEXT,
  },
  TELESALE_TEAM_DETAIL: {
    title: texts.TELESALE_TEAM_DETAIL_MEMBER_TITLE_TEXT,
    empty: texts.TELESALE_TEAM_DETAIL_EMPTY_MEMBER_TEXT,
    me: texts.TELESALE_TEAM_DETAIL_MEMBER_ME_TITLE_TEXT,
    exp: texts.TELESALE_TEAM_DETAIL_MEMBER_EXP_TITLE_TEXT,
    today: texts.TELESALE_TEAM_DETAIL_MEMBER_EXP_TODAY_TEXT,
  },
});

/**
 * Follows the keys of `memberTexts`, so a look added there is accepted here at once. Code that
 * builds style names from the look then needs styles with the new prefix.
 */
export type MembersLook = keyof ReturnType<typeof memberTexts>;
/**
 * The groups differ in their fields: the list item has no benefit texts, and the join look has
 * only those for members.
 */
type TextsByLook = ReturnType<typeof teamTexts>;
export type TeamLook = keyof TextsByLook;
/**
 * The two looks whose texts include the leader's benefit, which `leaderBenefit` needs.
 */
export type InformationLook = "TELESALE_TEAM_MY_INFORMATION" | "TELESALE_TEAM_DETAIL_INFORMATION";
/**
 * A union of two groups with the same keys, so the builders can read each field without checking
 * which look it came from.
 */
type BenefitTexts = TextsByLook[InformationLook];

/** The parts of a sentence: words and figures alternate, because the figures are highlighted. */
export type SentenceParts = readonly string[];

/** Rounded to two decimals, which also removes floating-point errors. */
export const percentage = (fraction: number) => `${Number((100 * fraction).toFixed(2))}%`;

/**
 * The count alone selects the word, not the limit. 0 and 1 take the singular and larger counts the
 * plural: "0/10 member", "1/10 member", "2/10 members".
 */
export const getMemberCountText = (texts: TextsByLook[TeamLook], members: number, limit: number) =>
  `${members}/${limit} ${members > 1 ? texts.members : texts.member}`;

/**
 * Words are at the even indexes and figures at the odd ones, for example "5%" at index 3 for a
 * `bonnus` of 0.05. The spaces and the colon belong to the words, so a highlighted figure has none
 * around it. A missing `code` becomes an empty part instead of being left out, because dropping it
 * would swap words and figures in the rest of the sentence.
 */
export const leaderBenefit = (texts: BenefitTexts, team: Team): SentenceParts => [
  `${texts.benefitLeader1}: `,
  team.code ?? "",
  ` ${texts.benefitLeader2} `,
  percentage(team.bonnus),
  ` ${texts.benefitLeader3} `,
  MoneyHelper.toString(team.max_bonnus),
  ` / ${texts.benefitLeader4} `,
  String(team.max_exp_canjoin),
  ".",
];

/**
 * `bonnus_exp` is the extra share on top of the normal points, hence the added 1: 0.1 becomes 1.1
 * and is shown as "110%", and a bonus of 0 would read "100%". `Pick` asks only for the two member
 * texts, so the join look can be passed too, although it lacks the leader's. The figure is again
 * at an odd index.
 */
export const memberBenefit = (
  texts: Pick<BenefitTexts, "benefitMember1" | "benefitMember2">,
  team: Team,
): SentenceParts => [
  `${texts.benefitMember1} `,
  percentage(team.bonnus_exp + 1),
  ` ${texts.benefitMember2}.`,
];
