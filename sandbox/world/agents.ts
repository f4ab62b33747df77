/*
 * Creates the sandbox's agents: the sample accounts that can log in, and colleagues who only fill
 * lists and rankings. `createAgents` combines the shared account list with the tables below, which
 * are keyed by username, and passes the fields to `createAgent`, which supplies defaults for the
 * rest. SIP accounts, subscriptions and popups are then added to the finished agent, since they
 * are stored beside `user` or need the `uid`.
 */
import { randomBytes } from "node:crypto";
import type { PopupData } from "../../src/api/records/home";
import type { JobSubscribe } from "../../src/api/records/job";
import type { User, UserKyc } from "../../src/api/records/user";
import { type AccountName, accountPassword, accounts } from "../accounts";
import { encryptSipPassword } from "../encryption";
import { hasLongHair } from "../media/pictures";
import { marketPostKey } from "./feed";
import { createRandom, createSamplePhone } from "./people";

/** The stored KYC form with which an agent applied, including all additional fields that the agent sent. */
type Kyc = UserKyc & { id: number; email?: string; [answer: string]: unknown };

export interface Agent {
  uid: number;
  user: User & { uid: number; kyc: Kyc | null };
  /** Undefined for colleagues who only appear in lists and cannot log in. */
  password?: string;
  /**
   * The plain text of the password that `user.sip_account` holds in encrypted form. Undefined for
   * agents without a SIP account.
   */
  sipPassword?: string;
  /**
   * By job id, as a number.
   */
  subscriptions: Map<number, JobSubscribe>;
  deviceTokens: Set<string>;
  /** Shown to the agent once; null afterwards. */
  popup: PopupData | null;
}

/**
 * Values in `fields` replace the defaults because they are spread after them. `kyc` is set last,
 * so that an omitted form becomes null and not undefined.
 */
export function createAgent(uid: number, fields: Partial<Omit<User, "uid">>, password?: string): Agent {
  return {
    uid,
    user: {
      uid,
      username: "",
      fullname: "",
      email: "",
      mobile: "",
      avatar: `sandbox://pictures/avatar-${uid}.png`,
      partner_id: null,
      has_password: true,
      balance: 0,
      balance2: 0,
      withdrawn: 0,
      exp: 0,
      badges: [],
      // Ends with characters that URLs have to encode.
      tessel_token: `${randomBytes(16).toString("hex")}+/=`,
      sip_account: null,
      ...fields,
      kyc: (fields.kyc as Kyc | undefined) ?? null,
    },
    password,
    subscriptions: new Map(),
    deviceTokens: new Set(),
    popup: null,
  };
}

/**
 * Changes the agent in place. Each call draws a new password and replaces both the plain and the
 * encrypted copy, so the two always match.
 */
export function createSipAccount(agent: Agent, iterations?: number) {
  agent.sipPassword = randomBytes(12).toString("base64url");
  agent.user.sip_account = {
    domain: "localhost",
    sip_user: `agent${agent.uid}`,
    password: encryptSipPassword(agent.sipPassword, iterations),
    tcp: "localhost:4800",
  };
}

const kycAnswers = { experiences: "about_one_year", hourperday: "2h_to_5h", expected_income: "5m_to_12m" };

/**
 * The form's id is derived from the agent's: 1001 gives 5001. The ids 5004 and 5005 written out
 * below fit into the same series. Fields in `more` win over the sample answers.
 */
const verifiedKyc = (uid: number, more?: Partial<Kyc>): Kyc => ({
  id: uid + 4000,
  verified: 1,
  ...kycAnswers,
  ...more,
});

const badges = [
  { icon: "sandbox://pictures/badge-first.png", title: "100 cuộc gọi đầu tiên" },
  { icon: "sandbox://pictures/badge-week.png", title: "Cả tuần không nghỉ" },
  { icon: "sandbox://pictures/badge-star.png", title: "Được khách khen" },
];

/**
 * `action` decides what `target` means: a job id for "job", a post's key for "social".
 */
const popups: Partial<Record<AccountName, PopupData>> = {
  nam: {
    html: '<h2>Tuần lễ cà phê</h2><p><img src="sandbox://pictures/banner-coffee.png"></p><p>Đến hết chủ nhật, mỗi cuộc gọi cho Gùi Nâu được tính tiền <b>gấp rưỡi</b>.</p>',
    button: "Xem công việc",
    action: "job",
    target: 103,
    title: "Tuần lễ cà phê",
  },
  huong: {
    html: '<h2>Chợ phiên tháng này</h2><p><img src="sandbox://pictures/feed-market.png"></p><p>Nhóm Chim Cắt vừa ghé thăm khách ở chợ phiên.</p>',
    button: "Xem bài đăng",
    action: "social",
    target: marketPostKey,
    title: "Chợ phiên tháng này",
  },
};

/**
 * The type requires an entry for each account, so an account without special values has an empty
 * object and keeps the defaults, including no KYC form. The wallet test expects an agent's
 * transactions to add up to `balance` plus `balance2`, so a change to these amounts must keep that
 * true.
 */
const accountFields: Record<AccountName, Partial<Omit<User, "uid">>> = {
  linh: {
    balance: 9750000,
    balance2: 2730500,
    withdrawn: 38200000,
    exp: 18400,
    badges,
    kyc: verifiedKyc(1001),
  },
  nam: { balance: 2178600, balance2: 85000, withdrawn: 500000, exp: 660, kyc: verifiedKyc(1002) },
  thao: {},
  quang: { kyc: { id: 5004, verified: null, ...kycAnswers } },
  hoa: {
    kyc: {
      id: 5005,
      verified: 0,
      notes: "Ảnh mặt sau căn cước bị mờ, video chưa nghe rõ tiếng.",
      ...kycAnswers,
    },
  },
  duc: { partner_id: 31, exp: 540, kyc: verifiedKyc(1006) },
  yen: { partner_id: 31 },
  khoi: { has_password: false, balance: 150000, exp: 25, kyc: verifiedKyc(1008) },
  my: { balance: 558000, exp: 120, kyc: verifiedKyc(1009) },
  tam: {
    balance2: 24000,
    exp: 10,
    kyc: verifiedKyc(1010, { hourperday: null, expected_income: null }),
  },
  huong: { balance: 7313000, balance2: 316000, exp: 6200, kyc: verifiedKyc(1011) },
};

/** The status of each subscription by job id: 0 pending, 1 active, 2 invited. */
const subscriptions: Partial<Record<AccountName, Record<number, number>>> = {
  linh: {
    101: 1,
    102: 1,
    103: 1,
    104: 1,
    105: 1,
    106: 1,
    107: 1,
    108: 1,
    109: 1,
    203: 0,
    204: 0,
    207: 2,
    209: 2,
  },
  nam: { 101: 1, 102: 1, 103: 1, 207: 2 },
  duc: { 101: 1, 102: 1 },
  yen: { 101: 1 },
  khoi: { 101: 1 },
  my: { 101: 1 },
  tam: { 101: 1, 209: 2 },
  huong: { 101: 1, 103: 1 },
};

const colleagueCount = 14;

export function createAgents(): Agent[] {
  const random = createRandom(6);
  const agents = accounts.map(({ uid, username, fullname }) => {
    const agent = createAgent(
      uid,
      {
        username,
        fullname,
        email: `${username}@example.com`,
        mobile: createSamplePhone(900000 + uid, 0),
        ...accountFields[username],
      },
      accountPassword,
    );
    // The agent my keeps a null `sip_account`, which covers the case of an agent without one.
    if (username !== "my") {
      // One agent's password uses the default number of iterations, to test that case too.
      createSipAccount(agent, username === "nam" ? 0 : 1200);
    }
    for (const [jobId, status] of Object.entries(subscriptions[username] ?? {})) {
      // `Object.entries` gives the job ids as text, and a lookup with the number 101 would not
      // find the key "101". The subscription's id joins both numbers, 1001 and 101 giving 1001101,
      // and stays unique while job ids are below 1000.
      agent.subscriptions.set(Number(jobId), { id: uid * 1000 + Number(jobId), status });
    }
    agent.popup = popups[username] ?? null;
    return agent;
  });
  const colleagues = Array.from({ length: colleagueCount }, (_, index) => {
    const uid = 1101 + index;
    // The avatar's address contains the same `uid`, so the name can be chosen to suit the picture.
    const fullname = random.fullname(hasLongHair(uid));
    const colleague = createAgent(uid, { fullname, exp: random.between(900, 16000), kyc: verifiedKyc(uid) });
    // These jobs are among those for which `createPastCalls` generates calls, so colleagues have
    // calls for the ranking.
    for (const jobId of [101, random.between(102, 104)]) {
      colleague.subscriptions.set(jobId, { id: uid * 1000 + jobId, status: 1 });
    }
    return colleague;
  });
  // The accounts must stay in front: `createCenterCalls` takes the names for its log from the
  // first two agents.
  return [...agents, ...colleagues];
}
