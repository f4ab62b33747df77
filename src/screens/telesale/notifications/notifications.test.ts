/*
 * Checks, for a table of notification types, the three results that the app derives from a
 * notification: its line of text, its details and the screen that it opens. Each row holds just
 * the fields that matter for its case, and the test body fills in the rest before it calls the
 * three functions. The English texts are passed in directly, so the expected lines can be written
 * out in full.
 */
import type { Notification } from "../../../api/records/notification";
import { EnglishTextTable } from "../../../languages/EnglishTextTable";
import { getNotificationTarget } from "../../../navigation/targets";
import { notificationDetails, notificationMessage } from "./notificationKinds";

const job = { id: 207, title: "Gifts" };
/**
 * The expected lines show the amount 2500000 as "2,500,000" and join bank name and account number
 * with " - ".
 */
const withdraw_request = { id: 8, bank_name: "Lúa Vàng", bank_account_number: "0129", amount: 2500000 };
/**
 * The server's own text. It is the expected line for types 8, 9, 10 and 99, and the expected
 * details for types 2, 14 and 15.
 */
const message = "From the server";

/**
 * The parameter repeats `job.id`, so both numbers have to change together.
 */
const jobDetail = ["NAVIGATION_SCREEN_TELESALE_JOB_DETAIL", { jobId: 207 }];
const withdrawDetail = ["NAVIGATION_SCREEN_TELESALE_WITHDRAW_DETAIL", { withdrawId: 8 }];
/**
 * A function and not a constant, because the target contains the complete notification, which
 * exists only inside the test body.
 */
const messageScreen = (notification: object) => [
  "NAVIGATION_SCREEN_TELESALE_NOTIFICATION_MESSAGE",
  { notification },
];

test.each<[Partial<Notification>, line: string, details: string, target: unknown]>([
  [
    { type: 2, job, company: { name: "Oak" } },
    "You have been rejected for job Gifts of company Oak",
    message,
    messageScreen,
  ],
  [{ type: 3, job }, "You have been approved for job Gifts", "", jobDetail],
  [{ type: 4 }, "You have been invited for job", "", null],
  [{ type: 8, job }, message, "", null],
  [{ type: 9 }, message, "", messageScreen],
  [{ type: 10, job }, message, "", null],
  [
    { type: 11, withdraw_request },
    "Your withdraw request to Lúa Vàng - 0129 with the amount of 2,500,000 is accepted",
    "",
    withdrawDetail,
  ],
  [{ type: 12 }, "Your withdraw request is done", "", null],
  [
    { type: 12, withdraw_request },
    "Your withdraw request to Lúa Vàng - 0129 with the amount of 2,500,000 is done",
    "",
    withdrawDetail,
  ],
  [
    { type: 13, withdraw_request },
    "Your withdraw request to Lúa Vàng - 0129 with the amount of 2,500,000 is canceled",
    "",
    withdrawDetail,
  ],
  [{ type: 14 }, "Your application has been verified", message, messageScreen],
  [{ type: 15 }, "Your application has been rejected", message, messageScreen],
  [{ type: 99 }, message, "", null],
])("%j", (content, line, details, target) => {
  // `content` comes last, so that the type of the row replaces the 0.
  const notification = { id: 1, type: 0, sent_at: 0, message, ...content };
  expect(notificationMessage(notification, EnglishTextTable)).toBe(line);
  expect(notificationDetails(notification)).toBe(details);
  // `messageScreen` in a row is a marker that is compared by identity. It is called here with the
  // merged notification.
  expect(getNotificationTarget(notification)).toEqual(
    target === messageScreen ? messageScreen(notification) : target,
  );
});
