import type { Notification } from "../../src/api/records/notification";
import type { WithdrawRequest } from "../../src/api/records/wallet";
import { companies } from "./companies";
import type { SandboxJob } from "./jobs";

/** The API's values for the `type` of a notification. */
export const noticeTypes = {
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

export interface SandboxNotification extends Notification {
  id: number;
  uid: number;
}

export function aboutJob({ id, title, company_id }: SandboxJob): Pick<Notification, "job" | "company"> {
  const name = companies.find((company) => company.id === company_id)?.name;
  return { job: { id, title }, company: name ? { name } : null };
}

export function aboutWithdrawal(request: WithdrawRequest): Pick<Notification, "withdraw_request"> {
  const { id, bank_name, bank_account_number, amount } = request;
  return { withdraw_request: { id, bank_name, bank_account_number, amount } };
}

type Notice = Omit<Notification, "id" | "sent_at"> & { minutesAgo: number };

const minute = 60;
const hour = 60;
const day = 24 * hour;

/** Creates the inboxes. The first agent has a notification of every type, the second agent has a few. */
export function createNotifications(
  jobs: SandboxJob[],
  withdrawals: (WithdrawRequest & { uid: number })[],
  now: number,
): SandboxNotification[] {
  const job = (id: number) => {
    const found = jobs.find((candidate) => candidate.id === id);
    return found ? aboutJob(found) : {};
  };
  const withdrawal = (status: number) => {
    const found = withdrawals.findLast((request) => request.uid === 1001 && request.status === status);
    return found ? aboutWithdrawal(found) : {};
  };
  const notices: [uid: number, notice: Notice][] = [
    [1001, { type: noticeTypes.withdrawalDone, ...withdrawal(2), minutesAgo: 6 }],
    [1001, { type: noticeTypes.invited, ...job(207), minutesAgo: 2 * hour }],
    [
      1001,
      {
        type: noticeTypes.system,
        message: "Tuần lễ cà phê: mỗi cuộc gọi tính tiền gấp rưỡi",
        minutesAgo: 5 * hour,
      },
    ],
    [1001, { type: noticeTypes.withdrawalAccepted, ...withdrawal(1), minutesAgo: 20 * hour }],
    [
      1001,
      {
        type: noticeTypes.subscriptionRejected,
        ...job(208),
        message: "Công việc cần người đã từng tư vấn nha khoa. Hẹn bạn ở công việc khác.",
        minutesAgo: day,
      },
    ],
    [
      1001,
      {
        type: noticeTypes.system,
        message: "5 mẹo cho cuộc gọi đầu tiên",
        url: "sandbox://information/meo-goi",
        minutesAgo: 2 * day,
      },
    ],
    [1001, { type: noticeTypes.subscriptionApproved, ...job(101), minutesAgo: 3 * day }],
    [
      1001,
      {
        type: noticeTypes.newData,
        message: "Công việc “Nhắc lịch khám răng định kỳ” có thêm 70 khách.",
        minutesAgo: 4 * day,
      },
    ],
    [
      1001,
      {
        type: noticeTypes.newJob,
        message: "Có việc mới: Mời khách dùng thử hạt rang mới",
        minutesAgo: 6 * day,
      },
    ],
    [1001, { type: noticeTypes.withdrawalCanceled, ...withdrawal(5), minutesAgo: 34 * day }],
    [
      1001,
      {
        type: noticeTypes.applicationVerified,
        message: "Chào mừng bạn đến với Kestrel. Công việc đầu tiên đang chờ ở mục Công việc.",
        minutesAgo: 200 * day,
      },
    ],
    [
      1001,
      {
        type: noticeTypes.applicationRejected,
        message: "Ảnh mặt sau căn cước bị mờ. Bạn chụp lại giúp nhé.",
        minutesAgo: 201 * day,
      },
    ],
    [
      1002,
      { type: noticeTypes.system, message: "Bạn đã vào nhóm của Trần Thùy Linh.", minutesAgo: 3 * hour },
    ],
    [1002, { type: noticeTypes.subscriptionApproved, ...job(103), minutesAgo: 9 * day }],
  ];
  return notices.map(([uid, { minutesAgo, ...notice }], index) => ({
    ...notice,
    id: 900 - index,
    uid,
    sent_at: now - minutesAgo * minute,
    seen_at: minutesAgo > 4 * hour ? now - minutesAgo * minute + 300 : null,
  }));
}
