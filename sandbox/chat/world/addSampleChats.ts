/*
 * Fills a new `ChatWorld` with scripted conversations, groups and phone calls, dated backwards
 * from `now`. Each line of a script is parsed into a sender and a packet body, goes through
 * `parseContent` and is stored with `addMessage`; group events are stored the same way, but
 * without the parsing. People are looked up by user name, so they must already be in the world,
 * which is why the `ChatWorld` constructor calls this last.
 */
import { centerNumbers } from "../../world/callCenter";
import { paidCallTypes, paidLogStatuses } from "../calls/callConstants";
import { createSampleMessage, getSampleUrl } from "../files/samples";
import { type Body, chatTypes, groupTypes, services, statuses } from "../protocol";
import { parseContent } from "../requests/post";
import { createStickerMessage } from "../stickers/packs";
import type { Chat, ChatGroup, ChatWorld } from "./ChatWorld";
import {
  conversations,
  type GroupMessages,
  groups,
  phoneCalls,
  type RelativeTime,
  type SampleMessages,
} from "./sampleChats";
import { sampleLocations } from "./texts";

const MINUTE_MS = 60_000;
const HOUR_MS = 60 * MINUTE_MS;
const DAY_MS = 24 * HOUR_MS;
/** The time between two messages, in milliseconds. */
const MESSAGE_INTERVAL_MS = 78_000;
/** The time zone of Vietnam, as an offset from UTC. */
const UTC_OFFSET_MS = 7 * HOUR_MS;

function timeOf(when: RelativeTime, now: number): number {
  if ("minutesAgo" in when) {
    return now - when.minutesAgo * MINUTE_MS;
  }
  // Adding the offset before rounding down gives midnight in Vietnam instead of midnight UTC. At
  // 20:00 UTC it is 03:00 there, so the result is 17:00 UTC of the same day; `daysAgo` 1 and
  // `hour` 9 then give 02:00 UTC, which is 09:00 yesterday in Vietnam.
  const midnight = Math.floor((now + UTC_OFFSET_MS) / DAY_MS) * DAY_MS - UTC_OFFSET_MS;
  return midnight - when.daysAgo * DAY_MS + when.hour * HOUR_MS;
}

/** The service number of each kind of group event. The key is a field that only this kind has. */
const eventServices: Record<string, number> = {
  invited: services.invitedToGroup,
  leaveUser: services.leftGroup,
  newAdmin: services.groupAdminChanged,
  name: services.groupRenamed,
};

/** Parses a message of the sample chats. `SampleMessages` describes the format. */
function parseMessage(line: string): { username?: string; isCancelled: boolean; body: Body } {
  // `u1001> Hello` gives the name `u1001`, `> Hello` an empty name and `Hello` undefined. The last
  // two differ in conversations between two people. The `s` flag keeps line breaks in the text.
  const [, username, text = ""] = line.match(/^(?:(\w*)> )?(.*)$/s) ?? [];
  const [, kind, detail = ""] = text.match(/^\[(\w+) (.+)\]$/) ?? [];
  const [pack = 0, number = 0] = detail.split("/").map(Number);
  const bodies: Record<string, () => Body> = {
    sticker: () => createStickerMessage(pack, number),
    file: () => createSampleMessage(detail),
    place: () => ({ ...sampleLocations[Number(detail)] }),
  };
  return {
    username,
    isCancelled: kind === "taken",
    body: (kind && bodies[kind]?.()) || { msg: text },
  };
}

/** Adds the sample chats and phone calls to a new world. */
export function addSampleChats(world: ChatWorld, now: number) {
  const idOf = (username = "") => world.findByUsername(username)?.userId ?? 0;

  const addMessages = (
    { when, lines, unread = 0 }: SampleMessages,
    chatWith: (username?: string) => { sender: number; chat: Chat },
  ) => {
    // The last line gets the time `when` and each earlier one 78 seconds less, so three lines come
    // at -156, -78 and 0 seconds. With `unread` 1, the first two count as seen.
    lines.forEach((line, index) => {
      const { username, isCancelled, body } = parseMessage(line);
      const { sender, chat } = chatWith(username);
      const parsedMessage = parseContent(body);
      // A skipped line still takes up its time slot and its place in the unread count.
      if (!parsedMessage) return;
      const isSeen = index < lines.length - unread;
      const { message } = world.addMessage({
        chatType: chat.type,
        service: chat.type === chatTypes.group ? services.groupMessage : parsedMessage.service,
        sender,
        receiver: chat.id,
        content: parsedMessage.content,
        created: timeOf(when, now) - (lines.length - 1 - index) * MESSAGE_INTERVAL_MS,
        status: isSeen ? statuses.seen : statuses.sent,
      });
      if (isCancelled) message.status = statuses.cancelled;
      // Both fields are needed: `statusFor` shows the sender `status`, but looks in `seenBy` for
      // the other participants, as `isUnread` does.
      if (isSeen) message.seenBy = new Set(world.getReceivers(chat, sender));
    });
  };

  const addEvent = (group: ChatGroup, sender: number, created: number, service: number, event: Body) =>
    world.addMessage({
      chatType: chatTypes.group,
      service,
      sender,
      receiver: group.id,
      created,
      content: { group: group.id, from: sender, ...event },
    });

  const addGroupEvent = (group: ChatGroup, { event, when, lines }: GroupMessages) => {
    if (!event) return;
    const { by, ...changes } = event;
    const [[field, value] = ["", ""]] = Object.entries(changes);
    const content = field === "name" ? value : Array.isArray(value) ? value.map(idOf) : idOf(value);
    const service = eventServices[field] ?? services.joinPublicGroup;
    // Two intervals before the first message: with three lines, the event is 312 seconds before
    // `when` and the first message 156.
    const at = timeOf(when, now) - (lines.length + 1) * MESSAGE_INTERVAL_MS;
    addEvent(group, idOf(by), at, service, field ? { [field]: content } : {});
    if (event.newAdmin) group.admin = idOf(event.newAdmin);
  };

  for (const { people, ...sample } of conversations) {
    const [first, second] = people.map(idOf);
    addMessages(sample, (username) => {
      // A line without a name is from the second person, one with any name, even an empty one,
      // from the first. The chat's id is that of the other person.
      const [sender = 0, id = 0] = username === undefined ? [second, first] : [first, second];
      return { sender, chat: { type: chatTypes.user, id } };
    });
  }
  for (const { name, isPublic, members, history } of groups) {
    const type = isPublic ? groupTypes.public : groupTypes.private;
    const ids = members.map(idOf);
    const [admin = 0] = ids;
    const group = world.addGroup(world.nextGroupId(), { type, name, admin, members: ids });
    const createdAt = timeOf(history[0]?.when ?? { minutesAgo: 0 }, now) - HOUR_MS;
    const laterMembers = history.flatMap(({ event }) => event?.invited ?? []).map(idOf);
    const firstMembers = ids.filter((id) => !laterMembers.includes(id));
    addEvent(group, admin, createdAt, services.groupCreated, {
      typeGroup: type,
      admin,
      name,
      members: firstMembers,
    });
    for (const sample of history) {
      addGroupEvent(group, sample);
      addMessages(sample, (username) => ({
        sender: idOf(username),
        chat: { type: chatTypes.group, id: group.id },
      }));
    }
  }
  // `addCallLog` puts each call in front, so `phoneCalls` must run from the oldest to the latest
  // to keep `callLogs` sorted.
  for (const { when, phone, isIncoming, seconds } of phoneCalls) {
    const recordTime = timeOf(when, now);
    const ownNumber = centerNumbers[0]?.number ?? "";
    const [from, to] = isIncoming ? [phone, ownNumber] : [ownNumber, phone];
    world.addCallLog({
      callId: Math.round(recordTime / 1000),
      userId: idOf("u1001"),
      from,
      to,
      recordTime,
      callType: isIncoming ? paidCallTypes.in : paidCallTypes.out,
      duration: seconds ?? 0,
      url: seconds ? getSampleUrl("ghi-am-3.wav") : "",
      status: seconds ? paidLogStatuses.answered : paidLogStatuses.notAnswered,
    });
  }
}
