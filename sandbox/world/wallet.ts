/*
 * Keeps the money side of the sandbox: what agents earn from calls, what they withdraw and what
 * team leaders receive. `createWallet` builds a history from past calls and fixed withdrawals, and
 * fills the gap to each paid agent's balance with an opening transaction. Later income is made by
 * `createIncome` and appended by `addTransactions`. Withdrawals and punishments are stored as
 * positive amounts, and the type of a transaction decides whether it counts as plus or minus.
 */
import type { Transaction, WithdrawRequest } from "../../src/api/records/wallet";
import type { Agent } from "./agents";
import type { SandboxCall } from "./calls";
import type { SandboxJob } from "./jobs";
import { addLeaderShare, type SandboxTeam } from "./teams";

/** The API's values for the `status` of a withdrawal. */
export const withdrawalStates = {
  pending: 0,
  processing: 1,
  done: 2,
  confirmed: 3,
  feedback: 4,
  canceled: 5,
} as const;

/** The API's values for the `type` of a transaction. */
export const transactionTypes = {
  call: 1,
  withdrawal: 5,
  withdrawalCanceled: 6,
  teamBonus: 7,
  punishment: 9,
} as const;

export interface SandboxWithdrawal extends WithdrawRequest {
  id: number;
  uid: number;
  amount: number;
}

interface SandboxTransaction extends Transaction {
  id: number;
  uid: number;
}

/** The transactions, and the withdrawals of each agent, are sorted from oldest to newest. */
export interface Wallet {
  withdrawals: SandboxWithdrawal[];
  transactions: SandboxTransaction[];
}

const bankAccounts = {
  linh: {
    bank_name: "Ngân hàng Lúa Vàng",
    bank_branch: "Chi nhánh Bến Nước",
    bank_account_name: "TRAN THUY LINH",
    bank_account_number: "0129 0010 2417",
  },
  former: {
    bank_name: "Ngân hàng Cánh Diều",
    bank_branch: "Chi nhánh Hoa Sữa",
    bank_account_name: "TRAN THUY LINH",
    bank_account_number: "9704 0055 18",
  },
  nam: {
    bank_name: "Ngân hàng Lúa Vàng",
    bank_branch: "Chi nhánh Cây Gạo",
    bank_account_name: "PHAM HOAI NAM",
    bank_account_number: "0129 0088 3061",
  },
};

const { pending, processing, done, confirmed, feedback, canceled } = withdrawalStates;

/** Past withdrawals. Those that were paid out add up to the `withdrawn` amount of the agent. */
const pastWithdrawals: [uid: number, daysAgo: number, amount: number, status: number, notes?: string[]][] = [
  [1001, 0, 2000000, pending],
  [1001, 1, 1500000, processing, ["Đã nhận yêu cầu, tiền đi trong ngày"]],
  [1001, 3, 3200000, done, ["Đã nhận yêu cầu", "Đã chuyển khoản"]],
  [1001, 35, 500000, canceled, ["Số tài khoản không đúng, bạn kiểm tra lại giúp"]],
  [1001, 49, 4000000, confirmed],
  [1001, 62, 5000000, feedback, ["Bạn báo chưa nhận được tiền", "Ngân hàng đang kiểm tra"]],
  [1001, 80, 5000000, done],
  [1001, 98, 4000000, done],
  [1001, 115, 5000000, done],
  [1001, 133, 4000000, done],
  [1001, 150, 3000000, done],
  [1001, 171, 5000000, done],
  [1002, 12, 500000, done],
];

const DAY_SECONDS = 86400;

/** The pay for a call, and the bonus if it is converted. */
export function calculatePay(job: SandboxJob, converted: boolean): { pay: number; bonus: number } {
  // A price of 10000 with a commission of 0.2 and a promotion of 1.5 pays 10000 × 0.8 × 1.5 =
  // 12000. A promotion of 0 counts as 1, like a missing one, so it does not cancel the pay.
  const pay = Math.round((job.price ?? 0) * (1 - (job.commission ?? 0)) * (job.promotion || 1));
  return { pay, bonus: converted ? Number(job.settings?.converted_bonus || 0) : 0 };
}

/** The transactions for a paid call. Their ids are set when they are added to the wallet. */
export function createIncome(call: SandboxCall, job: SandboxJob, at: number): SandboxTransaction[] {
  const { uid } = call;
  const { pay, bonus } = calculatePay(job, call.converted);
  const createTransaction = (amount: number, desc: string, exp?: number): SandboxTransaction => ({
    id: 0,
    uid,
    type: transactionTypes.call,
    amount,
    at,
    desc,
    job: { id: job.id },
    call: { id: call.id, exp },
  });
  const question = job.target_enquiry ? `, Enquiry ID ${job.target_enquiry}` : "";
  // Only the pay carries the call's experience points, so a sum over both transactions does not
  // count them twice.
  const payTransaction = createTransaction(pay, "", call.exp);
  // A bonus of 0 adds no transaction, but the pay is listed even if it is 0.
  return bonus ? [payTransaction, createTransaction(bonus, `Bonus for call${question}`)] : [payTransaction];
}

/** Adds new transactions to the wallet and sets their ids. */
export function addTransactions({ transactions }: Wallet, ...newTransactions: SandboxTransaction[]) {
  for (const transaction of newTransactions) {
    // Reads the last id again for each transaction, so several new ones get consecutive ids. They
    // are appended without sorting, so they must not be older than the last one. The objects
    // passed in keep their id 0, because copies are stored.
    transactions.push({ ...transaction, id: (transactions.at(-1)?.id ?? 0) + 1 });
  }
}

/**
 * Types that are not listed count as plus, including canceled withdrawals, which return the money.
 */
const signs: Record<number, number> = {
  [transactionTypes.withdrawal]: -1,
  [transactionTypes.punishment]: -1,
};

/** Creates a first transaction for all earlier income, so that an agent's transactions add up to the balance. */
function createOpeningTransaction(
  { uid, user }: Agent,
  transactions: SandboxTransaction[],
): SandboxTransaction {
  const ownTransactions = transactions.filter((transaction) => transaction.uid === uid);
  const knownSum = ownTransactions.reduce(
    (sum, { type, amount }) => sum + (signs[type] ?? 1) * (amount ?? 0),
    0,
  );
  // One day before the agent's oldest transaction, so that it comes first after sorting. The agent
  // needs at least one transaction, since the minimum of none is Infinity.
  const at = Math.min(...ownTransactions.map((transaction) => transaction.at)) - DAY_SECONDS;
  // With balances of 300000 and 200000 and a known sum of -100000, the opening amount is 600000.
  const amount = user.balance + user.balance2 - knownSum;
  return { id: 0, uid, type: transactionTypes.call, amount, at, desc: "Thu nhập kỳ trước chuyển sang" };
}

interface WorldData {
  agents: Agent[];
  jobs: SandboxJob[];
  calls: SandboxCall[];
  teams: SandboxTeam[];
}

/**
 * Also changes the teams: `addLeaderShare` records each share in the member's entry. Call it once
 * for a set of teams, or the shares add up twice.
 */
export function createWallet({ agents, jobs, calls, teams }: WorldData, nowSeconds: number): Wallet {
  const withdrawals = pastWithdrawals.map(
    ([uid, daysAgo, amount, status, notes = []], index): SandboxWithdrawal => {
      // The canceled withdrawal shows the former account, in line with its note about a wrong
      // account number.
      const account =
        uid === 1002 ? bankAccounts.nam : status === canceled ? bankAccounts.former : bankAccounts.linh;
      // The table lists each agent's newest withdrawal first, so ids count down from 800. Notes
      // become a JSON object with keys from "1", or an empty object without notes.
      return {
        id: 800 - index,
        uid,
        ...account,
        amount,
        status,
        note: JSON.stringify(Object.fromEntries(notes.map((note, noteIndex) => [noteIndex + 1, note]))),
        requested_at: nowSeconds - daysAgo * DAY_SECONDS - 200,
      };
    },
  );
  const paidAgents = agents.filter(({ user, password }) => password && !user.partner_id);
  const paidAgentIds = new Set(paidAgents.map(({ uid }) => uid));
  const jobsById = new Map(jobs.map((job) => [job.id, job]));
  const transactions: SandboxTransaction[] = calls.flatMap((call) => {
    const job = jobsById.get(call.job_id);
    if (!job) return [];
    // Call times are in milliseconds, wallet times in seconds. Income is dated at the end of the
    // call, but never in the future.
    const at = Math.min(nowSeconds, Math.floor(call.at / 1000) + (call.duration ?? 0));
    const income = createIncome(call, job, at);
    // A member's calls earn a share only for a leader who is paid here. The member does not have
    // to be.
    const team = teams.find(({ uid, members }) => paidAgentIds.has(uid) && members.has(call.uid));
    const money = income.reduce((sum, { amount }) => sum + (amount ?? 0), 0);
    const share = team ? addLeaderShare(team, call.uid, money) : 0;
    return [
      ...(paidAgentIds.has(call.uid) ? income : []),
      ...(team && share
        ? [{ id: 0, uid: team.uid, type: transactionTypes.teamBonus, amount: share, at }]
        : []),
    ];
  });
  // A canceled withdrawal gets a second transaction a day later, so the two add up to 0.
  transactions.push(
    ...withdrawals.flatMap(({ uid, amount, status, requested_at }) => [
      { id: 0, uid, type: transactionTypes.withdrawal, amount, at: requested_at },
      ...(status === canceled
        ? [{ id: 0, uid, type: transactionTypes.withdrawalCanceled, amount, at: requested_at + DAY_SECONDS }]
        : []),
    ]),
    {
      id: 0,
      uid: 1001,
      type: transactionTypes.punishment,
      amount: 15000,
      at: nowSeconds - 20 * DAY_SECONDS,
      desc: "Gọi khách sau 21 giờ",
    },
  );
  // Must come after all other transactions, because the opening amount is whatever they leave
  // unexplained.
  transactions.push(
    ...paidAgents
      .map((agent) => createOpeningTransaction(agent, transactions))
      .filter(({ amount }) => amount),
  );
  // Turns the order to oldest first for each agent, as `Wallet` requires.
  withdrawals.reverse();
  transactions.sort((a, b) => a.at - b.at);
  // Ids are set after sorting, so they rise with time and `addTransactions` can continue from the
  // last one.
  transactions.forEach((transaction, index) => {
    transaction.id = 20001 + index;
  });
  return { withdrawals, transactions };
}
