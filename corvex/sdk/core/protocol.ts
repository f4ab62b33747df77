/** One message over the connection, in either direction. */
export interface WebPacket {
  /** A value of `serviceTypes`. */
  service: number;
  /** JSON. */
  body: string;
}

// What one user writes and another one's application draws. Whoever sends something else there must not
// break the application that receives it.
const texts = [
  "msg",
  "imgName",
  "url",
  "fileName",
  "addr",
  "name",
  "newName",
  "newGroupName",
  "fullname",
] as const;
const sizes = ["catId", "width", "height", "fileLength", "long", "lat"] as const;
const idLists = ["members", "invited", "invitedMembers"] as const;

type TextField = (typeof texts)[number] | "username" | "full_cover" | "mini_cover" | "urlRecord" | "tags";

type NumberField =
  | (typeof sizes)[number]
  | "r"
  | "done"
  | "page"
  | "purpose"
  | "requestId"
  | "type"
  | "typeGroup"
  | "msgType"
  | "serviceType"
  | "chatType"
  | "chatId"
  | "callId"
  | "callType"
  | "msgId"
  | "id"
  | "user"
  | "userId"
  | "cxUserId"
  | "sender"
  | "senderId"
  | "receiverId"
  | "from"
  | "to"
  | "group"
  | "groupId"
  | "admin"
  | "newAdmin"
  | "leaveUser"
  | "leaveUserId"
  | "status"
  | "online"
  | "deleted"
  | "unread"
  | "count"
  | "inGroup"
  | "autoJoin"
  | "duration"
  | "created"
  | "modified"
  | "time"
  | "recordTime"
  | "lastVisitDate";

type BodyList = "list" | "inviteResult" | "userInfoList" | "packets";
type IdList = (typeof idLists)[number];

/** What the service sends, as far as it keeps its word: a field that is missing there is missing here. */
export type Body = Record<TextField, string> &
  Record<NumberField, number> &
  Record<BodyList, Body[]> &
  Record<IdList, number[]> & {
    lastMsg: Body;
    /** Either of the two, by the packet's service. */
    data: Body & Body[];
  };

/** Whether an answer names what was sent, be it as text, or leaves it out. */
export const isRepeated = (sent: unknown, answered: unknown) => String(answered ?? sent) === String(sent);

const typeOf = new Map<string, string>([
  ...texts.map((name) => [name, "string"] as const),
  ...sizes.map((name) => [name, "number"] as const),
  ...idLists.map((name) => [name, "list"] as const),
]);

/** The record that a packet carries, or null when there is none that can be read. */
export function readBody(text: unknown): Body | null {
  try {
    const body = JSON.parse(String(text), (name, value) => {
      const type = typeOf.get(name);
      const isList = Array.isArray(value);
      if (type && type !== (isList ? "list" : typeof value)) return undefined;
      // What was deleted may stand in lists as null.
      return isList ? value.filter((entry) => entry !== null) : value;
    });
    return typeof body === "object" ? body : null;
  } catch {
    return null;
  }
}
