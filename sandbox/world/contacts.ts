import type { Contact } from "../../src/api/records/contact";
import { startOfDay } from "./calls";
import { enquiriesOf, type SandboxJob } from "./jobs";
import { createRandom, createSamplePhone, lastDigits, type Random } from "./people";

export interface SandboxContact extends Contact {
  phone: string;
  fullname: string;
  data: Record<string, string>;
  call_results: Record<string, string | number>;
  job_id: number;
  /** The uid of the agent to whom the contact is assigned; null while it is in the pool. */
  owner: number | null;
  /** Whether a standard job has a result for the contact, and no longer offers it as the next contact to call. */
  done: boolean;
  /** When to call again, in seconds after the last call; null for never. */
  try_again: number | null;
}

const streets = ["Lê Lợi", "Hoa Sữa", "Bến Nước", "Đồng Khởi", "Hàng Me", "Cây Gạo"];

/** The contact data that companies imported, by job id. Scripts insert the values by their keys. */
const importedData: Record<number, (random: Random) => Record<string, string>> = {
  101: (random) => ({
    nguon: random.pick(["trang web", "hội thảo tháng trước", "bạn bè giới thiệu"]),
    nam_sinh: String(random.between(1965, 2001)),
  }),
  102: (random) => ({
    Lớp: `${random.between(1, 5)}`,
    Trường: `Tiểu học ${random.pick(streets)}`,
  }),
  103: (random) => ({
    don_truoc: random.pick(["2 kg Robusta Gùi", "3 hộp túi lọc", "1 kg Arabica Sương Sớm"]),
  }),
  104: (random) => ({ "Lần khám trước": `${random.between(1, 28)}/${random.between(1, 6)}` }),
  106: (random) => ({
    mon_hang: random.pick(["tủ bếp góc", "bàn ăn sáu ghế", "giường tầng"]),
    noi_giao: JSON.stringify({
      country: "Việt Nam",
      province: "Hồ Chí Minh",
      district: "Quận 7",
      ward: "Phường Tân Phong",
      address: `${random.between(2, 180)} ${random.pick(streets)}`,
    }),
  }),
};

const invalidPhones = ["", "chưa có số", "012 000 0415", "012-000-0627"];

const contactCounts: Record<number, number> = {
  101: 60,
  102: 45,
  103: 40,
  104: 70,
  105: 30,
  106: 25,
  107: 5,
  108: 12,
  109: 0,
};

const DAY_SECONDS = 86400;

/** A time between 8:00 and 20:00 some days ago, in seconds since the epoch. */
const pickWorkingTime = (nowSeconds: number, daysAgo: number, random: Random) =>
  startOfDay(nowSeconds * 1000, -daysAgo) / 1000 + random.between(8 * 3600, 20 * 3600);

function createContact(
  job: SandboxJob,
  id: number,
  index: number,
  nowSeconds: number,
  random: Random,
): SandboxContact {
  const fullname = index % 11 === 7 ? "" : random.fullname(random.between(0, 1) === 1);
  const phone =
    job.id === 108
      ? (invalidPhones[index % invalidPhones.length] ?? "")
      : createSamplePhone(id, lastDigits[index % lastDigits.length] ?? 5);
  return {
    id,
    job_id: job.id,
    fullname,
    phone,
    data: { fullname, phone, ...importedData[job.id]?.(random) },
    call_results: {},
    helper_url: job.id === 101 && index % 9 === 4 ? "sandbox://information/khach-vip" : null,
    level_id: null,
    status: "new",
    attempt: 0,
    first_call: null,
    last_called: null,
    receive_at: pickWorkingTime(nowSeconds, random.between(1, 20), random),
    owner: null,
    done: false,
    try_again: null,
  };
}

/** How many contacts are assigned to the first agent, by job id. */
const assignedCounts: Record<number, number> = { 102: 14, 104: 26 };

/** The contact's status after the last call, and the index of the answer to the job's target question. */
const earlierEndings: [status: string, answer?: number][] = [
  ["success", 1],
  ["converted", 0],
  ["not_answer"],
  ["reject"],
  ["success", 2],
  ["expired"],
  ["invalid"],
  ["success", 1],
];

/** Assigns a contact to an agent who has called it before. */
function assignToAgent(
  contact: SandboxContact,
  job: SandboxJob,
  uid: number,
  index: number,
  nowSeconds: number,
  random: Random,
) {
  const [status, answer] = earlierEndings[index % earlierEndings.length] ?? ["success"];
  contact.owner = uid;
  contact.attempt = random.between(1, 5);
  const daysAgo = random.between(1, 9);
  contact.last_called = pickWorkingTime(nowSeconds, daysAgo, random);
  contact.first_call =
    contact.attempt > 1
      ? pickWorkingTime(nowSeconds, daysAgo + random.between(1, 12), random)
      : contact.last_called;
  contact.receive_at = contact.first_call - DAY_SECONDS;
  contact.status = status;
  const target = enquiriesOf(job).find(({ id }) => id === job.target_enquiry);
  if (answer !== undefined && target?.type === "combobox") {
    contact.call_results = { [target.code]: target.predata?.[answer]?.value ?? "" };
    // The first answer is the best one, but the last level is the best one. So the level is counted from the end.
    contact.level_id = job.levels?.at(-1 - answer)?.id ?? null;
  }
}

function scheduleNextCall(contact: SandboxContact, uid: number, lastCalled: number, delaySeconds: number) {
  Object.assign(contact, {
    owner: uid,
    done: true,
    attempt: 1,
    status: "success",
    first_call: lastCalled,
    last_called: lastCalled,
    try_again: delaySeconds,
  });
}

export function createContacts(jobs: SandboxJob[], nowSeconds: number): SandboxContact[] {
  const random = createRandom(7);
  let id = 0;
  const contacts = jobs.flatMap((job) =>
    Array.from({ length: contactCounts[job.id] ?? (job.id < 300 ? 8 : 0) }, (_, index) => {
      id += 1;
      return createContact(job, id, index, nowSeconds, random);
    }),
  );
  const contactsOf = (jobId: number) => contacts.filter((contact) => contact.job_id === jobId);
  for (const job of jobs.filter(({ id }) => assignedCounts[id])) {
    contactsOf(job.id)
      .slice(0, assignedCounts[job.id])
      .forEach((contact, index) => {
        assignToAgent(contact, job, 1001, index, nowSeconds, random);
      });
  }
  // Plans new calls to the last contacts of the job, because agents receive the first ones in order.
  contactsOf(101)
    .slice(-3)
    .forEach((contact, index) => {
      scheduleNextCall(
        contact,
        1001,
        nowSeconds - (index + 1) * 3000,
        [10800, 3600, DAY_SECONDS][index] ?? 3600,
      );
    });
  contactsOf(103)
    .slice(-1)
    .forEach((contact) => {
      scheduleNextCall(contact, 1001, nowSeconds - 5400, 2 * DAY_SECONDS);
    });
  return contacts;
}
