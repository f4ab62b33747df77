/*
 * Checks the benefit sentences, percentages, member counts and join errors against the English
 * text table and one sample team.
 */
import type { Team } from "../../../api/records/team";
import { TextTables } from "../../../languages/TextTables";
import { getJoinError } from "./getJoinError";
import { getMemberCountText, leaderBenefit, memberBenefit, percentage, teamTexts } from "./teamTexts";

const texts = TextTables.en;
const team: Team = {
  id: 1,
  uid: 2,
  title: "Falcons",
  icon: "",
  exp: 10,
  code: "FALCON",
  chatid: "",
  members: [],
  bonnus: 0.05,
  bonnus_exp: 0.1,
  max_bonnus: 50000,
  max_mem: 10,
  max_exp_canjoin: 500,
  leader: { uid: 2, fullname: "Linh" },
};

test("the texts contain the benefits of the team, as percentages, and the number of its members", () => {
  const { TELESALE_TEAM_MY_INFORMATION: mine, TELESALE_TEAM_DETAIL_INFORMATION: other } = teamTexts(texts);
  // Joining with an empty string shows that the parts carry their own spaces. 0.05 becomes "5%"
  // and 50000 becomes "50,000".
  expect(leaderBenefit(mine, team).join("")).toBe(
    "Your team code: FALCON , you will get 5% commission from each call a team member made, can earn maximum 50,000 / member. In order to join team, the user must have exp smaller than 500.",
  );
  // In floating point, 1.1 * 100 is 110.00000000000001.
  expect(memberBenefit(other, team).join("")).toBe(
    "If join team, you will get 110% exp for each call you make.",
  );
  // 0.125 gives "12.50" after rounding, and the conversion back to a number drops the last zero.
  expect([0, 0.125, 1.2].map(percentage)).toEqual(["0%", "12.5%", "120%"]);
  expect([0, 1, 2].map((members) => getMemberCountText(mine, members, 10))).toEqual([
    "0/10 member",
    "1/10 member",
    "2/10 members",
  ]);
});

/**
 * Ten members reach the sample team's `max_mem` of 10, so the team is full. `members.slice(1)`
 * leaves nine and thus one free place.
 */
const members = Array.from({ length: 10 }, (_, uid) => ({ uid, fullname: "", exp: 0 }));
const tooMuchExpError = "You must have exp smaller than 500 in order to join this team";
const teamFullError = "This team can only have maximum 10 number of mebers";

// The cases fix the order of the checks: experience, team size, connection. The first agent breaks
// the first two rules but gets only the experience error, and 499 is the highest value that passes
// the limit of 500.
test.each([
  [{ exp: 500, isConnected: true, members }, tooMuchExpError],
  [{ exp: 499, isConnected: false, members }, teamFullError],
  [{ exp: 499, isConnected: false, members: members.slice(1) }, "Not connected to chat server yet"],
  [{ exp: 499, isConnected: true, members: members.slice(1) }, null],
])("the error when an agent with %j joins a team", ({ members, ...agent }, joinError) => {
  expect(getJoinError(texts, { ...team, members }, agent)).toBe(joinError);
});
