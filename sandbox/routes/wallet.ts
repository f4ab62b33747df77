/*
 * Serves an agent's withdrawals and transactions, and lets a control route play the part of those
 * who process a withdrawal. The agent's routes and the control route work on the same lists in
 * `sandbox.world.wallet` and on the same user balances. A new withdrawal takes its amount from the
 * balance at once and starts as pending. The control route then moves it along `nextStates`, which
 * either counts the amount as withdrawn or gives it back, and notifies the agent of some of the
 * changes.
 */
import type { FastifyInstance, FastifyRequest } from "fastify";
import type { WithdrawCreateRequest } from "../../src/api/records/wallet";
import { ErrorResponse } from "../ErrorResponse";
import { type PageParams, paginate } from "../paging";
import { sendPushNotification } from "../pushNotifications";
import type { Sandbox } from "../Sandbox";
import { startOfDay } from "../world/calls";
import { notificationTypes, withdrawalFieldsOf } from "../world/notifications";
import { addTransactions, type SandboxWithdrawal, transactionTypes, withdrawalStates } from "../world/wallet";

const minAmount = 500000;
const amountStep = 50000;

const { pending, processing, done, confirmed, feedback, canceled } = withdrawalStates;

/** The states that can follow each state of a withdrawal, the usual one first. */
const nextStates: Record<number, number[]> = {
  [pending]: [processing, canceled],
  [processing]: [done, canceled],
  [done]: [confirmed, feedback],
  [feedback]: [confirmed],
};

/**
 * States without an entry here, such as confirmed and feedback, are reached without a push
 * notification.
 */
const notifications: Record<number, { type: number; body: string }> = {
  [processing]: { type: notificationTypes.withdrawalAccepted, body: "Yêu cầu rút tiền đã được nhận" },
  [done]: { type: notificationTypes.withdrawalDone, body: "Tiền đã về tài khoản của bạn" },
  [canceled]: { type: notificationTypes.withdrawalCanceled, body: "Yêu cầu rút tiền đã bị huỷ" },
};

/**
 * Withdrawals and transactions store their times in whole seconds, unlike `periodOf`, which works
 * in milliseconds.
 */
const getNowSeconds = () => Math.floor(Date.now() / 1000);

/** The start and the end of a filter's period in milliseconds. Weeks begin on Sunday. */
function periodOf(filter: number, at: number): [from: number, until: number] {
  const date = new Date(at);
  // `getDay()` is 0 on a Sunday, so a Wednesday (3) gives -3, the offset back to the Sunday that
  // began the week.
  const daysToWeekStart = -date.getDay();
  // In January, a month index of -1 makes `Date` roll over to December of the previous year.
  const startOfMonth = (ago: number) => new Date(date.getFullYear(), date.getMonth() - ago, 1).getTime();
  const noEnd = Number.POSITIVE_INFINITY;
  // The position in this list is the filter's number, so the order must not change: no limit,
  // today, yesterday, this week, last week, this month, last month. On a Wednesday, filter 4 runs
  // from 10 days ago to 3 days ago.
  const periods: [number, number][] = [
    [0, noEnd],
    [startOfDay(at), noEnd],
    [startOfDay(at, -1), startOfDay(at)],
    [startOfDay(at, daysToWeekStart), noEnd],
    [startOfDay(at, daysToWeekStart - 7), startOfDay(at, daysToWeekStart)],
    [startOfMonth(0), noEnd],
    [startOfMonth(1), startOfMonth(0)],
  ];
  // A number outside 0 to 6, a fraction or NaN finds no entry and is rejected below.
  const period = periods[filter];
  if (!period) {
    throw new ErrorResponse({ message: "Không có khoảng thời gian này." });
  }
  return period;
}

type ListQuery = PageParams & { uid?: string };

export function walletRoutes(api: FastifyInstance, sandbox: Sandbox) {
  // The newest request comes first. Times have a resolution of one second, so the higher id
  // decides between requests of the same second. `filter` makes a new array, so sorting leaves the
  // order of the world's list alone, on which `findLast` in the control route depends.
  const withdrawalsOf = (uid: number) =>
    sandbox.world.wallet.withdrawals
      .filter((request) => request.uid === uid)
      .sort((a, b) => b.requested_at - a.requested_at || b.id - a.id);

  /** Returns the agent who loads a list. Rejects the request if its `uid` is another agent's. */
  const requireOwner = (request: FastifyRequest<{ Querystring: ListQuery }>) => {
    const agent = sandbox.requireAgent(request);
    // Without a `uid` in the query, the agent's own is assumed. Query values are strings, hence
    // the comparison as strings.
    const { uid = String(agent.uid) } = request.query;
    if (uid !== String(agent.uid)) {
      throw new ErrorResponse({ message: "Bạn chỉ xem được tiền của mình." }, 403);
    }
    return agent;
  };

  // Drops the `uid` from what the agent receives.
  const toWithdrawal = ({ uid, ...request }: SandboxWithdrawal) => request;

  api.get<{ Querystring: ListQuery }>("/withdraw_request", (request) => {
    const withdrawals = withdrawalsOf(requireOwner(request).uid);
    return { success: true, withdrawRequests: paginate(withdrawals.map(toWithdrawal), request.query) };
  });

  api.get<{ Params: { id: string } }>("/withdraw_request/:id", (request) => {
    const withdrawals = withdrawalsOf(sandbox.requireAgent(request).uid);
    // The search covers just the agent's own withdrawals, so another agent's id gives the same 404
    // as an unknown one.
    const withdrawal = withdrawals.find(({ id }) => String(id) === request.params.id);
    if (!withdrawal) {
      throw new ErrorResponse({ message: "Không tìm thấy yêu cầu." }, 404);
    }
    return { success: true, withdrawRequests: toWithdrawal(withdrawal) };
  });

  api.post<{ Body: Partial<WithdrawCreateRequest> }>("/withdraw_request", (request) => {
    const { uid, user } = sandbox.requireAgent(request);
    // A request without a body is treated as an empty one, and so fails with the message about
    // missing account data.
    const {
      bank_name,
      bank_branch,
      bank_account_name,
      bank_account_number,
      amount: text,
    } = request.body ?? {};
    if (!bank_name || !bank_branch || !bank_account_name || !bank_account_number) {
      throw new ErrorResponse({ message: "Thiếu thông tin tài khoản." });
    }
    // Accepts a number or a string of digits. Anything else, such as "-500000", "5e5" or a missing
    // amount, becomes 0 and then fails the check for the minimum.
    const amount = /^\d+$/.test(String(text)) ? Number(text) : 0;
    // 500000 and 550000 are possible if the balance covers them, 520000 is not, because it is no
    // multiple of the step. A user with a `partner_id` is rejected whatever the amount.
    if (user.partner_id || amount < minAmount || amount % amountStep !== 0 || amount > user.balance) {
      throw new ErrorResponse({ message: "Số tiền không hợp lệ." });
    }
    const { wallet } = sandbox.world;
    const at = getNowSeconds();
    const id = Math.max(...wallet.withdrawals.map((withdrawal) => withdrawal.id)) + 1;
    const account = {
      bank_name,
      bank_branch,
      bank_account_name,
      bank_account_number: bank_account_number.replace(/\s/g, ""),
    };
    wallet.withdrawals.push({ id, uid, ...account, amount, status: pending, note: "{}", requested_at: at });
    // The amount leaves the balance now, not when the money is paid out, so a second request
    // cannot spend it again. With a balance of 2000000, a request for 500000 leaves 1500000.
    user.balance -= amount;
    addTransactions(wallet, { id: 0, uid, type: transactionTypes.withdrawal, amount, at });
    return { success: true };
  });

  api.get<{ Querystring: ListQuery & { filter_by_date_time_type?: string } }>("/transactions", (request) => {
    const { uid } = requireOwner(request);
    const [from, until] = periodOf(Number(request.query.filter_by_date_time_type ?? 0), Date.now());
    const transactions = sandbox.world.wallet.transactions
      .filter(({ uid: owner, at }) => owner === uid && at * 1000 >= from && at * 1000 < until)
      .sort((a, b) => b.at - a.at || b.id - a.id)
      .map(({ uid: _, ...transaction }) => transaction);
    return { success: true, transactions: paginate(transactions, request.query) };
  });
}

interface WithdrawalUpdate {
  /** The agent whose latest open withdrawal is updated. Only needed without an `id`. */
  username?: string;
  /**
   * Takes precedence over `username`, and also finds withdrawals that are already closed.
   */
  id?: number;
  /** The new state; undefined for the usual next one: processing, done or confirmed. */
  status?: number;
  /**
   * Added to the earlier remarks, which are kept.
   */
  note?: string;
}

/** Updates withdrawals, as the bank and the accountants do in reality. */
export function walletControlRoutes(app: FastifyInstance, sandbox: Sandbox) {
  app.post<{ Body: WithdrawalUpdate }>("/withdrawals", ({ body }) => {
    const { username, id, note } = body ?? {};
    const { wallet, agents } = sandbox.world;
    const owner = username ? sandbox.getAgentByUsername(username) : undefined;
    // Without an `id`, states that have no successor are skipped. New requests are appended to the
    // list, so the last match is the latest one.
    const withdrawal = wallet.withdrawals.findLast((request) =>
      id === undefined ? request.uid === owner?.uid && nextStates[request.status] : request.id === id,
    );
    const agent = agents.find(({ uid }) => uid === withdrawal?.uid);
    if (!withdrawal || !agent) {
      throw new ErrorResponse({ message: "There is no such withdrawal" }, 404);
    }
    const allowedStates = nextStates[withdrawal.status] ?? [];
    // A closed withdrawal allows no state, so the result is undefined without a given status, and
    // the update ends with a 409.
    const status = body.status ?? allowedStates[0];
    if (status === undefined || !allowedStates.includes(status)) {
      throw new ErrorResponse({ message: `It cannot go from ${withdrawal.status} to ${status}` }, 409);
    }
    const { uid, user } = agent;
    const { amount } = withdrawal;
    // The note is a JSON object with the remarks under the keys 0, 1 and so on. If it is
    // {"0":"a"}, adding "b" gives {"0":"a","1":"b"}. An undefined or empty note adds nothing.
    const remarks = Object.values(JSON.parse(withdrawal.note ?? "{}"));
    withdrawal.status = status;
    withdrawal.note = JSON.stringify({ ...remarks, ...(note && { [remarks.length]: note }) });
    // The balance was already reduced when the request was made, so a payout only raises
    // `withdrawn`, while a cancellation returns the amount and records a transaction for it.
    if (status === done) {
      user.withdrawn += amount;
    } else if (status === canceled) {
      user.balance += amount;
      addTransactions(wallet, {
        id: 0,
        uid,
        type: transactionTypes.withdrawalCanceled,
        amount,
        at: getNowSeconds(),
      });
    }
    const notice = notifications[status];
    if (notice) {
      // Built after the new state and note have been stored, so the notification describes the
      // updated withdrawal.
      const data = { type: notice.type, ...withdrawalFieldsOf(withdrawal) };
      sendPushNotification(sandbox, { title: "Kestrel", body: notice.body, data }, agent);
    }
    return { success: true, withdrawal };
  });
}
