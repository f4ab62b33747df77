/** One message over the socket, in either direction. */
export interface WebPacket {
  /** A value of `serviceTypes`. */
  service: number;
  /** JSON. */
  body: string;
}

// Fields that contain input of other users, by their type. A faulty client could send a value of another type, which
// would crash the recipient's application. So `readBody` drops such values.
const textFields = [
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
const numberFields = ["catId", "width", "height", "fileLength", "long", "lat"] as const;
const idListFields = ["members", "invited", "invitedMembers"] as const;

type TextField =
  (typeof textFields)[number] | "username" | "full_cover" | "mini_cover" | "urlRecord" | "tags";

type NumberField =
  | (typeof numberFields)[number]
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
type IdList = (typeof idListFields)[number];

/** The fields that the server sends. The types describe correct packets: at run time, any field can be missing. */
export type Body = Record<TextField, string> &
  Record<NumberField, number> &
  Record<BodyList, Body[]> &
  Record<IdList, number[]> & {
    lastMsg: Body;
    /** A record or a list, depending on the packet's service number. */
    data: Body & Body[];
  };

/** Whether a field is missing in the response, or equals the sent one when both are compared as text. */
export const isSameOrMissing = (sent: unknown, received: unknown) =>
  String(received ?? sent) === String(sent);

const requiredTypes = new Map<string, string>([
  ...textFields.map((name) => [name, "string"] as const),
  ...numberFields.map((name) => [name, "number"] as const),
  ...idListFields.map((name) => [name, "list"] as const),
]);

/** Parses the body of a packet. Returns null if it is not a JSON object or list. */
export function readBody(text: unknown): Body | null {
  try {
    const body = JSON.parse(String(text), (name, value) => {
      const type = requiredTypes.get(name);
      const isList = Array.isArray(value);
      if (type && type !== (isList ? "list" : typeof value)) return undefined;
      // Lists can contain null for deleted entries.
      return isList ? value.filter((entry) => entry !== null) : value;
    });
    return typeof body === "object" ? body : null;
  } catch {
    return null;
  }
}
