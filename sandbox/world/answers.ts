import type { CallResultItem } from "../../src/api/records/call";
import type { Enquiry } from "../../src/api/records/job";
import { enquiriesOf, type SandboxJob } from "./jobs";
import type { Random } from "./people";

/** Sample answers to text questions, by the beginning of the question's code. */
const sampleTexts: [code: string, words: string[]][] = [
  ["ten_be", ["Bé Na", "Minh Khang", "Bống"]],
  ["nam_sinh", ["1988", "1991", "1979"]],
  ["mua_them", ["Thêm một kệ sách", "Một đèn đọc sách"]],
  ["", ["Giao sau giờ hành chính", "Đã quen dùng, không góp ý"]],
];

const sampleAddresses = [
  ["Hồ Chí Minh", "Quận 7", "Phường Tân Phong", "12 Hoa Sữa"],
  ["Hồ Chí Minh", "Quận 7", "Phường Tân Phong", null],
  ["Hà Nội", null, null, null],
] as const;

function formatDate(at: number): string {
  const date = new Date(at);
  const twoDigits = (value: number) => String(value).padStart(2, "0");
  return `${date.getFullYear()}-${twoDigits(date.getMonth() + 1)}-${twoDigits(date.getDate())}`;
}

/** Creates an answer in the format that the application sends: lists and objects are JSON text. */
function createAnswer(enquiry: Enquiry, at: number, random: Random): string {
  switch (enquiry.type) {
    case "combobox":
      return String(random.pick(enquiry.predata ?? []).value);
    case "checkbox":
      return JSON.stringify([random.pick(enquiry.predata ?? []).value]);
    case "order": {
      // An empty order is a valid answer: some customers buy nothing.
      const products = enquiry.predata?.products ?? [];
      const lines = random.between(0, 3)
        ? [{ ...random.pick(products), quantity: random.between(1, 4) }]
        : [];
      return JSON.stringify(lines);
    }
    case "addressbox": {
      const [province, district, ward, address] = random.pick(sampleAddresses);
      return JSON.stringify({ country: "Việt Nam", province, district, ward, address });
    }
    case "appointment":
      return JSON.stringify({
        date: formatDate(at + random.between(1, 6) * 86400000),
        time: `${random.between(8, 17)}:30`.padStart(5, "0"),
        notes: "Gọi trước khi đến",
      });
    default:
      return random.pick(sampleTexts.find(([code]) => enquiry.code.startsWith(code))?.[1] ?? []);
  }
}

/** Creates the answers that a contact gave in a call. A converted call contains the job's target answer. */
export function createAnswers(
  job: SandboxJob,
  { at, converted }: { at: number; converted: boolean },
  random: Random,
): CallResultItem[] {
  return enquiriesOf(job).flatMap((enquiry) => {
    if (String(enquiry.id) === String(job.target_enquiry) && enquiry.type === "combobox") {
      const otherOptions = (enquiry.predata ?? []).filter(({ value }) => value !== job.target_result);
      const data = converted ? (job.target_result ?? "") : random.pick(otherOptions).value;
      return { enquiry_id: String(enquiry.id), data };
    }
    const isAnswered = enquiry.required || random.between(0, 2) > 0;
    return isAnswered ? { enquiry_id: String(enquiry.id), data: createAnswer(enquiry, at, random) } : [];
  });
}
