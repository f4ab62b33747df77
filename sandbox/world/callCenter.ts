/*
 * Provides the sample data of the call center: its phone numbers, the attributes of a ticket's
 * form and a generated log of past calls. `createCenterCalls` walks backwards from the present and
 * combines a repeating pattern of call kinds with random customers, numbers and durations. The
 * types extend the API's records with fields that the sandbox needs itself, such as the owner of a
 * ticket.
 */
import type {
  CallCenterCallEntry,
  CallCenterNumber,
  Ticket,
  TicketAttribute,
  TicketAttributeOption,
} from "../../src/api/records/callCenter";
import type { Agent } from "./agents";
import type { Customer } from "./customers";
import { createRandom } from "./people";

export interface CenterCall extends Omit<CallCenterCallEntry, "id"> {
  id: number;
  /** In seconds, like `waiting_duration`. */
  duration: number;
  waiting_duration: number;
}

export interface SandboxTicket extends Ticket {
  /** The agent who created the ticket. */
  uid: number;
  sip_call_id: string;
  contact_id: number | null;
  phone: string;
}

export const centerNumbers: CallCenterNumber[] = [
  { id: 1, number: "0240000001", telco: "Sông Hồng", can_outbound: 1 },
  { id: 2, number: "0280000002", telco: "Sông Tiền", can_outbound: 1 },
  // Agents cannot call from this number.
  { id: 3, number: "0190000003", telco: "Sông Tiền", can_outbound: 0 },
];

/** Receives the text of each option by its value. */
const createOptions = (texts: Record<string, string>) =>
  JSON.stringify(Object.entries(texts).map(([value, text]): TicketAttributeOption => ({ value, text })));

/**
 * `required` and `active` are independent: attribute 13 is required but inactive. `predata` is
 * JSON text and not an array, and only the types with fixed options have it.
 */
export const ticketAttributes: TicketAttribute[] = [
  {
    id: 11,
    property_id: 501,
    type: "checkbox",
    title: "Kênh khách biết đến",
    required: 1,
    active: 1,
    predata: createOptions({
      friends: "Bạn bè giới thiệu",
      social: "Mạng xã hội",
      flyer: "Tờ rơi tại cửa hàng",
    }),
  },
  { id: 12, property_id: 502, type: "appointment", title: "Hẹn gọi lại", required: 0, active: 1 },
  { id: 13, property_id: 503, type: "text", title: "Mã hợp đồng cũ", required: 1, active: 0 },
  {
    id: 14,
    property_id: 504,
    type: "combobox",
    title: "Gói đang dùng",
    required: 0,
    active: 1,
    predata: createOptions({ none: "Chưa có", single: "Một người", family: "Cả nhà" }),
  },
  { id: 15, property_id: 505, type: "addressbox", title: "Nơi ở", required: 0, active: 1 },
  { id: 16, property_id: 506, type: "text", title: "Số hợp đồng", required: 0, active: 1 },
];

/**
 * The log repeats these eight kinds in order. "missed" is listed twice, so 11 of the 44 calls are
 * missed inbound calls.
 */
const callKinds = [
  { type: "inbound", status: "success" },
  { type: "outbound", status: "success" },
  { type: "inbound", status: "hangup" },
  { type: "inbound", status: "missed" },
  { type: "outbound", status: "not_answer" },
  { type: "outbound", status: "reject" },
  { type: "inbound", status: "missed" },
  { type: "inbound", status: "timeout" },
];

const MINUTE_SECONDS = 60;

/** Creates the call center's calls of the last days, latest first. */
export function createCenterCalls(agents: Agent[], customers: Customer[], nowSeconds: number): CenterCall[] {
  const random = createRandom(14);
  // Shared by all steps below: each call moves it further into the past, which puts the latest
  // call first without sorting.
  let call_at = nowSeconds;
  return Array.from({ length: 44 }, (_, index) => {
    const { type, status } = callKinds[index % callKinds.length] ?? { type: "inbound", status: "missed" };
    const isInbound = type === "inbound";
    const customer = random.pick(customers).phone;
    // Only the first two numbers are used, because the third cannot make outbound calls.
    const companyNumber = centerNumbers[random.between(0, 1)]?.number ?? "";
    // Drawn for each call, but left out of the entry when an inbound call did not succeed, since
    // no agent answered it.
    const agent = agents[random.between(0, 1)]?.user.fullname ?? "";
    // With gaps of at most 190 minutes, 44 calls reach back less than six days.
    call_at -= random.between(3, 190) * MINUTE_SECONDS;
    return {
      id: 7000 - index,
      type,
      status,
      from: isInbound ? customer : companyNumber,
      to: isInbound ? companyNumber : customer,
      agent_fullname: isInbound && status !== "success" ? "" : agent,
      call_at,
      duration: status === "success" ? random.between(35, 400) : 0,
      waiting_duration: isInbound ? random.between(4, 40) : 0,
    };
  });
}
