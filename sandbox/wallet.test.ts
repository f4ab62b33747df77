/*
 * Checks the agent's money and inbox over HTTP: which withdrawals are accepted, how they move the
 * balance, and which transactions and notifications they leave behind. Requests from `login` act
 * as an agent, while `control` plays the part of the back office: it moves withdrawals forward,
 * cancels them, injects faults and sends notices. Expected values are mostly relative to the user
 * returned at login, which is a snapshot; `getUser` fetches the current state.
 */
import { prepareTestClient } from "./testClient";

const { control, login } = prepareTestClient();

const account = {
  bank_name: "Ngân hàng Lúa Vàng",
  bank_branch: "Bến Nước",
  bank_account_name: "TRAN THUY LINH",
  bank_account_number: "0129",
};

const getUser = async ({ get }: Awaited<ReturnType<typeof login>>) => (await get("/user_info")).user;

// The last amount is too high because linh starts with 9,750,000, so raising that sample balance
// to 9,800,000 or more would defeat the case.
test.each([
  ["that is not a whole number", "500000.5"],
  ["with separators", "500,000"],
  ["below the minimum", "450000"],
  ["that is not a multiple of the step", "520000"],
  ["above the balance", "9800000"],
])("a withdrawal of an amount %s is rejected", async (_, amount) => {
  const linh = await login("linh");
  expect(await linh.post("/withdraw_request", { ...account, amount })).toMatchObject({ success: false });
  expect((await getUser(linh)).balance).toBe(linh.user.balance);
});

test.each(["linh", "nam", "huong", "my", "khoi", "tam"])(
  "the transactions of %s add up to the balance",
  async (name) => {
    const agent = await login(name);
    // `lastPage` starts at 1 so that the first page is requested; each reply then sets the real
    // number of pages.
    let [sum, lastPage] = [0, 1];
    for (let page = 1; page <= lastPage; page += 1) {
      const { transactions } = await agent.get(`/transactions?page=${page}&limit=500`);
      lastPage = transactions.last_page;
      for (const { type, amount } of transactions.data) {
        expect(amount).toBeGreaterThan(0);
        // Amounts are positive for every type, so the type alone gives the direction: 5, a
        // withdrawal, and 9 take money away, and the others add it.
        sum += [5, 9].includes(type) ? -amount : amount;
      }
    }
    // The history covers both balances together. For linh that is 9,750,000 + 2,730,500 =
    // 12,480,500.
    expect(sum).toBe(agent.user.balance + agent.user.balance2);
  },
);

test("a withdrawal reduces the balance, and canceling it restores the balance once", async () => {
  const linh = await login("linh");
  const { balance, withdrawn } = linh.user;
  await linh.post("/withdraw_request", { ...account, amount: "600000" });
  const { withdrawRequests } = await linh.get("/withdraw_request?page=1&limit=10");
  const [{ id }] = withdrawRequests.data;
  // The amount leaves the balance at once, here 9,750,000 - 600,000 = 9,150,000, but `withdrawn`
  // stays as it was because nothing has been paid out yet.
  expect(await getUser(linh)).toMatchObject({ balance: balance - 600000, withdrawn });
  expect((await linh.get(`/withdraw_request/${id}`)).withdrawRequests).toMatchObject({
    amount: 600000,
    status: 0,
  });

  await control("withdrawals", { id, status: 5, note: "Sai số tài khoản" });
  // `control` throws when the sandbox answers without success, so a second cancellation shows up
  // as a rejected promise. The balance check below then proves that the money came back only once.
  await expect(control("withdrawals", { id, status: 5 })).rejects.toThrow("refused");
  expect((await getUser(linh)).balance).toBe(balance);
  const { transactions } = await linh.get("/transactions?page=1&limit=2&filter_by_date_time_type=1");
  // The refund, type 6, comes first because the list starts with the latest; the withdrawal itself
  // stays in the history.
  expect(transactions.data).toMatchObject([
    { type: 6, amount: 600000 },
    { type: 5, amount: 600000 },
  ]);
});

test("a withdrawal is stored even if its response is lost", async () => {
  const linh = await login("linh");
  await control("faults", {
    path: "/withdraw_request",
    method: "POST",
    losesAnswer: true,
    count: 1,
  });
  // The client sees only an error here, so it has to look at the list to learn whether the request
  // was stored.
  await expect(linh.post("/withdraw_request", { ...account, amount: "700000" })).rejects.toThrow();
  const { withdrawRequests } = await linh.get("/withdraw_request?page=1&limit=1");
  expect(withdrawRequests.data).toMatchObject([{ amount: 700000, status: 0 }]);
});

test("a withdrawal is processed, paid out and confirmed, with notifications for the first two steps", async () => {
  const nam = await login("nam");
  await nam.post("/withdraw_request", { ...account, amount: "1000000" });
  for (const status of [1, 2, 3]) {
    // Without an id and a status, each call moves nam's withdrawal one step further: 1, then 2,
    // then 3.
    expect((await control("withdrawals", { username: "nam" })).withdrawal.status).toBe(status);
  }
  expect((await getUser(nam)).withdrawn).toBe(nam.user.withdrawn + 1000000);
  const { notifications } = await nam.get("/notifications?page=1&limit=2");
  // The two latest notifications belong to the first two steps, so the third step added none.
  expect(notifications.data).toMatchObject([
    { type: 12, seen_at: null, withdraw_request: { amount: 1000000, bank_account_number: "0129" } },
    { type: 11 },
  ]);
});

test("agents cannot access the withdrawals and notifications of other agents", async () => {
  const [linh, nam] = [await login("linh"), await login("nam")];
  // The ids come from linh's own lists, so both records exist and the refusals below depend on who
  // asks.
  const [request] = (await linh.get("/withdraw_request?limit=1")).withdrawRequests.data;
  const [notice] = (await linh.get("/notifications?limit=1")).notifications.data;
  expect(await nam.get(`/withdraw_request/${request.id}`)).toMatchObject({ success: false });
  expect(await nam.post(`/notifications/${notice.id}/read`)).toMatchObject({ success: false });
});

test("transactions can be filtered by period, and the latest come first", async () => {
  const linh = await login("linh");
  const getTimes = async (filter: number): Promise<number[]> => {
    const { transactions } = await linh.get(`/transactions?limit=500&filter_by_date_time_type=${filter}`);
    // The API gives seconds; milliseconds allow a comparison with `midnight`.
    return transactions.data.map(({ at }: { at: number }) => at * 1000);
  };
  const midnight = new Date().setHours(0, 0, 0, 0);
  const [today, yesterday, allTimes] = await Promise.all([getTimes(1), getTimes(2), getTimes(0)]);
  expect(Math.min(...today)).toBeGreaterThanOrEqual(midnight);
  expect(Math.max(...yesterday)).toBeLessThan(midnight);
  expect(allTimes).toEqual([...allTimes].sort((a, b) => b - a));
  // Today's and yesterday's entries must follow each other in the full list without a gap or an
  // overlap.
  expect(allTimes.slice(0, today.length + yesterday.length)).toEqual([...today, ...yesterday]);
});

test("a notification with a type is unread in the inbox until it is marked as read", async () => {
  const linh = await login("linh");
  await control("notice", {
    username: "linh",
    body: "Mời bạn",
    data: { type: 4, job: { id: 207 } },
  });
  // This later notice has no type. The latest inbox entry is still the first notice, so notices
  // without a type are not listed.
  await control("notice", { username: "linh", body: "Tin nhắn mới" });
  const getLatestNotification = async () => (await linh.get("/notifications?limit=1")).notifications.data[0];
  const notice = await getLatestNotification();
  expect(notice).toMatchObject({ type: 4, message: "Mời bạn", job: { id: 207, title: expect.any(String) } });
  expect(notice.seen_at).toBeFalsy();
  await linh.post("/notifications/readAll");
  expect((await getLatestNotification()).seen_at).toBeGreaterThan(0);
});
