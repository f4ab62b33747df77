/*
 * Checks over HTTP how teams are joined, closed and dissolved, who may see a team's code and
 * income, and what a member's call earns for both sides. Each test logs in sample accounts, acts
 * through their clients and mostly reads the outcome back from `/teams/myTeam`. The test client
 * resets the sandbox before each test, so a team created in one test is gone in the next.
 */
import { prepareTestClient } from "./testClient";

const { login } = prepareTestClient();

type Client = Awaited<ReturnType<typeof login>>;

const getOwnTeam = async ({ get }: Client) => (await get("/teams/myTeam")).team;

/**
 * Reads the team back after creating it, so the result is the leader's own view, which includes
 * the join code.
 */
async function createTeam(leader: Client) {
  await leader.post("/teams", { title: "Nhóm Sơn Ca", icon: "", chatid: "" });
  return getOwnTeam(leader);
}

test("agents can join a new team by its code, and only its leader can remove them or change the team", async () => {
  const [huong, my] = [await login("huong"), await login("my")];
  const { id, code, chatid, leader } = await createTeam(huong);
  expect(leader.uid).toBe(huong.user.uid);
  expect(chatid).toEqual(expect.any(Number));

  const { team } = await my.get(`/teams/code/${code}`);
  expect(await my.post(`/teams/${team.id}`)).toMatchObject({ success: true });
  // Joining twice fails because the agent is already a member.
  expect(await my.post(`/teams/${team.id}`)).toMatchObject({ success: false });
  // The leader cannot remove the team while it has a member. The same request succeeds below,
  // after the kick.
  expect(await huong.remove(`/teams/${id}`)).toMatchObject({ success: false });
  // `toMatchObject` compares the length of arrays too, so this also shows that `members` does not
  // list the leader.
  expect(await getOwnTeam(my)).toMatchObject({ id, members: [{ uid: my.user.uid }] });

  expect(await my.put(`/teams/${id}`, { title: "Của tôi" })).toMatchObject({ success: false });
  expect(await my.post(`/teams/${id}/kick/${my.user.uid}`)).toMatchObject({ success: false });
  await huong.post(`/teams/${id}/kick/${my.user.uid}`);
  expect(await getOwnTeam(my)).toBeNull();
  expect(await huong.remove(`/teams/${id}`)).toMatchObject({ success: true });
  expect(await getOwnTeam(huong)).toBeNull();
});

test("only the leader receives the team's code and the income from each member", async () => {
  const [linh, nam] = [await login("linh"), await login("nam")];
  const teamForMember = await getOwnTeam(nam);
  expect(teamForMember.id).toBe((await getOwnTeam(linh)).id);
  // Searching the JSON text finds the code or an income field at any depth of the reply.
  expect(JSON.stringify(teamForMember)).not.toMatch(/CHIMCAT|paid_bonnus/);
  expect(await getOwnTeam(linh)).toMatchObject({ code: "CHIMCAT" });
});

test("experienced agents cannot join a team, full teams are closed, and beginners cannot create one", async () => {
  const [huong, my] = [await login("huong"), await login("my")];
  const { teams } = await my.get("/teams?featured=1");
  const fullTeam = teams.data.find(({ members, max_mem }: Record<string, number>) => members === max_mem);
  const openTeam = teams.data.find(({ members, max_mem }: Record<string, number>) => members !== max_mem);
  expect(await my.post(`/teams/${fullTeam.id}`)).toMatchObject({ success: false });
  expect(await huong.post(`/teams/${openTeam.id}`)).toMatchObject({ success: false });
  expect(await my.get("/teams/config")).toMatchObject({ success: false });
  expect(await my.post("/teams", { title: "Nhóm mới", icon: "" })).toMatchObject({ success: false });
});

test("a member's call earns extra experience points for the member and a share of the money for the leader", async () => {
  const [linh, nam] = [await login("linh"), await login("nam")];
  const before = (await getOwnTeam(linh)).members.find(({ uid }: { uid: number }) => uid === nam.user.uid);
  const [contact] = (await nam.get("/jobs/101/contacts?limit=1")).contacts.data;
  const { call } = await nam.post("/calls", { job_id: 101, data_id: contact.id, to: contact.phone });
  // The status is the one for a wrong person, and no answers follow, yet the call still earns.
  await nam.put(`/calls/${call.id}`, { status: "success", notes: "ok", conversation_status: "saidoituong" });
  const { info } = await nam.post(`/calls/${call.id}/results`, { results: "[]" });
  expect(info.exp).toBe(nam.user.exp + 6);
  const after = (await getOwnTeam(linh)).members.find(({ uid }: { uid: number }) => uid === nam.user.uid);
  // Compares with the amount from before the call, because the sample member may already have
  // earned something for the leader.
  expect(after.paid_bonnus - before.paid_bonnus).toBe(600);
  const { transactions } = await linh.get("/transactions?limit=1");
  expect(transactions.data).toMatchObject([{ type: 7, amount: 600 }]);
});
