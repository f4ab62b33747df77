/*
 * Creates the notifications that are in the agents' inboxes from the start, and supplies the
 * helpers that reduce a job or a withdrawal to the fields a notification carries.
 * `createNotifications` looks up its subjects in the jobs and withdrawals it receives, so those
 * have to exist first. It then turns templates with an age in minutes into records with times in
 * seconds. A subject that is not found only leaves its fields out.
 */
import type { Notification } from "../../src/api/records/notification";
import type { WithdrawRequest } from "../../src/api/records/wallet";
import { companies } from "./companies";
import type { SandboxJob } from "./jobs";

/** The API's values for the `type` of a notification. */
export const notificationTypes = {
  subscriptionRejected: 2,
  subscriptionApproved: 3,
  invited: 4,
  newData: 8,
  system: 9,
  newJob: 10,
  withdrawalAccepted: 11,
  withdrawalDone: 12,
  withdrawalCanceled: 13,
  applicationVerified: 14,
  applicationRejected: 15,
} as const;

/**
 * The notifications of all agents are in one array, so `uid` is what tells whose inbox a record
 * belongs to.
 */
export interface SandboxNotification extends Notification {
  id: number;
  uid: number;
}

/**
 * The company is null if `company_id` is not in `companies`, so the job is still shown without a
 * company name.
 */
export function jobFieldsOf({ id, title, company_id }: SandboxJob): Pick<Notification, "job" | "company"> {
  const name = companies.find((company) => company.id === company_id)?.name;
  return { job: { id, title }, company: name ? { name } : null };
}

/**
 * Picks the fields one by one because the withdrawals passed in also carry a `uid` and a status,
 * which would otherwise end up in the notification.
 */
export function withdrawalFieldsOf(request: WithdrawRequest): Pick<Notification, "withdraw_request"> {
  const { id, bank_name, bank_account_number, amount } = request;
  return { withdraw_request: { id, bank_name, bank_account_number, amount } };
}

/**
 * `id` and `sent_at` are left out because they are calculated from the position and the age when
 * the templates are mapped.
 */
type NotificationTemplate = Omit<Notification, "id" | "sent_at"> & { minutesAgo: number };

const SECONDS_PER_MINUTE = 60;
const MINUTES_PER_HOUR = 60;
const MINUTES_PER_DAY = 24 * MINUTES_PER_HOUR;

/** Creates the inboxes. The first agent has a notification of every type, the second agent has a few. */
export function createNotifications(
  jobs: SandboxJob[],
  withdrawals: (WithdrawRequest & { uid: number })[],
  nowSeconds: number,
): SandboxNotification[] {
  // Returns an empty object for an unknown job, so the spread below adds nothing. This happens to
  // job 207 when fewer than seven open jobs are created.
  const findJobFields = (id: number) => {
    const job = jobs.find((candidate) => candidate.id === id);
    return job ? jobFieldsOf(job) : {};
  };
  // Takes the last match in list order, and only among the first agent's withdrawals. The calls
  // below pair status 2 with done, 1 with accepted and 5 with canceled.
  const findWithdrawalFields = (status: number) => {
    const withdrawal = withdrawals.findLast((request) => request.uid === 1001 && request.status === status);
    return withdrawal ? withdrawalFieldsOf(withdrawal) : {};
  };
  // Each agent's entries run from the newest to the oldest, so that ids fall with age. The ids
  // come from the position: the 14 entries get 900 down to 887, and an inserted entry shifts the
  // ids of all that follow it.
  const templates: [uid: number, notice: NotificationTemplate][] = [
    [1001, { type: notificationTypes.withdrawalDone, ...findWithdrawalFields(2), minutesAgo: 6 }],
    [1001, { type: notificationTypes.invited, ...findJobFields(207), minutesAgo: 2 * MINUTES_PER_HOUR }],
    [
      1001,
      {
        type: notificationTypes.system,
        message: "Tuần lễ cà phê: mỗi cuộc gọi tính tiền gấp rưỡi",
        minutesAgo: 5 * MINUTES_PER_HOUR,
      },
    ],
    [
      1001,
      {
        type: notificationTypes.withdrawalAccepted,
        ...findWithdrawalFields(1),
        minutesAgo: 20 * MINUTES_PER_HOUR,
      },
    ],
    [
      1001,
      {
        type: notificationTypes.subscriptionRejected,
        ...findJobFields(208),
        message: "Công việc cần người đã từng tư vấn nha khoa. Hẹn bạn ở công việc khác.",
        minutesAgo: MINUTES_PER_DAY,
      },
    ],
    [
      1001,
      {
        type: notificationTypes.system,
        message: "5 mẹo cho cuộc gọi đầu tiên",
        url: "sandbox://information/meo-goi",
        minutesAgo: 2 * MINUTES_PER_DAY,
      },
    ],
    [
      1001,
      {
        type: notificationTypes.subscriptionApproved,
        ...findJobFields(101),
        minutesAgo: 3 * MINUTES_PER_DAY,
      },
    ],
    [
      1001,
      {
        type: notificationTypes.newData,
        message: "Công việc “Nhắc lịch khám răng định kỳ” có thêm 70 khách.",
        minutesAgo: 4 * MINUTES_PER_DAY,
      },
    ],
    [
      1001,
      {
        type: notificationTypes.newJob,
        message: "Có việc mới: Mời khách dùng thử hạt rang mới",
        minutesAgo: 6 * MINUTES_PER_DAY,
      },
    ],
    [
      1001,
      {
        type: notificationTypes.withdrawalCanceled,
        ...findWithdrawalFields(5),
        minutesAgo: 34 * MINUTES_PER_DAY,
      },
    ],
    [
      1001,
      {
        type: notificationTypes.applicationVerified,
        message: "Chào mừng bạn đến với Kestrel. Công việc đầu tiên đang chờ ở mục Công việc.",
        minutesAgo: 200 * MINUTES_PER_DAY,
      },
    ],
    [
      1001,
      {
        type: notificationTypes.applicationRejected,
        message: "Ảnh mặt sau căn cước bị mờ. Bạn chụp lại giúp nhé.",
        minutesAgo: 201 * MINUTES_PER_DAY,
      },
    ],
    [
      1002,
      {
        type: notificationTypes.system,
        message: "Bạn đã vào nhóm của Trần Thùy Linh.",
        minutesAgo: 3 * MINUTES_PER_HOUR,
      },
    ],
    [
      1002,
      {
        type: notificationTypes.subscriptionApproved,
        ...findJobFields(103),
        minutesAgo: 9 * MINUTES_PER_DAY,
      },
    ],
  ];
  // Notifications older than four hours count as seen 300 seconds after they were sent. One from
  // 300 minutes ago was sent at `nowSeconds` - 18000 and seen at `nowSeconds` - 17700. Those sent
  // 6 minutes, 2 hours and 3 hours ago stay unseen, with null. `minutesAgo` is taken out of the
  // notice so that it does not reach the record.
  return templates.map(([uid, { minutesAgo, ...notice }], index) => ({
    ...notice,
    id: 900 - index,
    uid,
    sent_at: nowSeconds - minutesAgo * SECONDS_PER_MINUTE,
    seen_at: minutesAgo > 4 * MINUTES_PER_HOUR ? nowSeconds - minutesAgo * SECONDS_PER_MINUTE + 300 : null,
  }));
}
