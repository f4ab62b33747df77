/*
 * Turns scripted stories into messages, group events and call logs of a world. `tell` handles the
 * lines of a story and `change` the group event that precedes them, and both take their times from
 * `timeOf`. A group is added before its stories are told, because its id is the receiver of their
 * messages, and the stories run in order, because a later change of admin overwrites an earlier
 * one.
 */
import { centerNumbers } from "../../world/callCenter";
import { paidCallTypes, paidLogStatuses } from "../calls/callConstants";
import { sampleAddress, sampleMessage } from "../files/samples";
import { type Body, chatTypes, groupTypes, services, statuses } from "../protocol";
import { contentOf } from "../requests/post";
import { stickerMessage } from "../stickers/packs";
import type { Chat, ChatGroup, ChatWorld } from "./ChatWorld";
import { conversations, type GroupStory, groups, phoneCalls, type Story, type When } from "./stories";
import { places } from "./texts";

const minute = 60_000;
const hour = 60 * minute;
const day = 24 * hour;
/** The time between two messages, in milliseconds. */
const pause = 78_000;
/** The time zone of Vietnam, as an offset from UTC. */
const ahead = 7 * hour;

function timeOf(when: When, now: number): number {
  if ("minutesAgo" in when) {
    return now - when.minutesAgo * minute;
  }
  // Without adding `ahead` first, this would be 07:00 in Vietnam.
  const midnight = Math.floor((now + ahead) / day) * day - ahead;
  return midnight - when.daysAgo * day + when.hour * hour;
}

/** The kinds of group events. The keys are fields that only one kind has. */
const eventServices: Record<string, number> = {
  invited: services.invitedToGroup,
  leaveUser: services.leftGroup,
  newAdmin: services.groupAdminChanged,
  name: services.groupRenamed,
};

/** Parses a message of the sample chats. `SampleMessages` describes the format. */
function read(line: string): { who?: string; isTakenBack: boolean; body: Body } {
  const [, who, said = ""] = line.match(/^(?:(\w*)> )?(.*)$/s) ?? [];
  // `[sticker 2/5]` gives the kind `sticker` and the detail `2/5`, then pack 2 and number 5. Other
  // kinds do not use these two numbers, so a file name may turn into NaN there.
  const [, kind, detail = ""] = said.match(/^\[(\w+) (.+)\]$/) ?? [];
  const [pack = 0, number = 0] = detail.split("/").map(Number);
  const bodies: Record<string, () => Body> = {
    sticker: () => stickerMessage(pack, number),
    file: () => sampleMessage(detail),
    place: () => ({ ...places[Number(detail)] }),
  };
  // Plain text, an unknown kind and `taken` have no entry in `bodies`, so the whole text becomes
  // `msg`, with its brackets.
  return { who, isTakenBack: kind === "taken", body: (kind && bodies[kind]?.()) || { msg: said } };
}

/** Adds the sample chats and phone calls to a new world. */
export function tellStories(world: ChatWorld, now: number) {
  const idOf = (username = "") => world.named(username)?.userId ?? 0;

  const tell = (
    { when, lines, unread = 0 }: Story,
    chatWith: (who?: string) => { sender: number; chat: Chat },
  ) => {
    lines.forEach((line, index) => {
      const { who, isTakenBack, body } = read(line);
      const { sender, chat } = chatWith(who);
      const written = contentOf(body);
      // A line without content is left out, but keeps its 78 second slot and its place in the
      // unread count.
      if (!written) return;
      const isSeen = index < lines.length - unread;
      const { message } = world.add({
        chatType: chat.type,
        service: chat.type === chatTypes.group ? services.groupMessage : written.service,
        sender,
        receiver: chat.id,
        content: written.content,
        created: timeOf(when, now) - (lines.length - 1 - index) * pause,
        status: isSeen ? statuses.seen : statuses.sent,
      });
      if (isTakenBack) message.status = statuses.cancelled;
      if (isSeen) message.seenBy = new Set(world.peopleOf(chat, sender));
    });
  };

  const happen = (group: ChatGroup, sender: number, created: number, service: number, event: Body) =>
    world.add({
      chatType: chatTypes.group,
      service,
      sender,
      receiver: group.id,
      created,
      content: { group: group.id, from: sender, ...event },
    });

  const change = (group: ChatGroup, { event, when, lines }: GroupStory) => {
    if (!event) return;
    const { by, ...changed } = event;
    // With `by` removed, the first field left decides the kind: `name` leads to `groupRenamed`. If
    // none is left, the empty pair leads to `joinPublicGroup` and an event without extra fields.
    const [[field, value] = ["", ""]] = Object.entries(changed);
    // A new name stays text, a list of user names becomes a list of ids and a single user name one
    // id.
    const content = field === "name" ? value : Array.isArray(value) ? value.map(idOf) : idOf(value);
    const service = eventServices[field] ?? services.joinPublicGroup;
    const at = timeOf(when, now) - (lines.length + 1) * pause;
    happen(group, idOf(by), at, service, field ? { [field]: content } : {});
    // Only a new admin alters the group here; invited people are in `members` from the start.
    if (event.newAdmin) group.admin = idOf(event.newAdmin);
  };

  for (const { people, ...story } of conversations) {
    const [first, second] = people.map(idOf);
    tell(story, (who) => {
      const [sender = 0, id = 0] = who === undefined ? [second, first] : [first, second];
      return { sender, chat: { type: chatTypes.user, id } };
    });
  }
  for (const { name, isPublic, members, stories } of groups) {
    const type = isPublic ? groupTypes.public : groupTypes.private;
    const ids = members.map(idOf);
    const [admin = 0] = ids;
    const group = world.addGroup(world.nextGroupId(), { type, name, admin, members: ids });
    // An hour leaves room for 46 pauses of 78 seconds, so the creation event stays first as long
    // as the first story has at most 45 lines.
    const founded = timeOf(stories[0]?.when ?? { minutesAgo: 0 }, now) - hour;
    const invitedLater = stories.flatMap(({ event }) => event?.invited ?? []).map(idOf);
    // `ids` already holds the people who are invited later. Without this filter, the creation
    // event would list them before their invitation.
    const founders = ids.filter((id) => !invitedLater.includes(id));
    happen(group, admin, founded, services.groupCreated, {
      typeGroup: type,
      admin,
      name,
      members: founders,
    });
    for (const story of stories) {
      change(group, story);
      tell(story, (who) => ({
        sender: idOf(who),
        chat: { type: chatTypes.group, id: group.id },
      }));
    }
  }
  // Missing or zero `seconds` makes a call not answered, with duration 0 and no recording.
  for (const { when, phone, isIncoming, seconds } of phoneCalls) {
    const recordTime = timeOf(when, now);
    const own = centerNumbers[0]?.number ?? "";
    const [from, to] = isIncoming ? [phone, own] : [own, phone];
    world.addCallLog({
      callId: Math.round(recordTime / 1000),
      userId: idOf("u1001"),
      from,
      to,
      recordTime,
      callType: isIncoming ? paidCallTypes.in : paidCallTypes.out,
      duration: seconds ?? 0,
      url: seconds ? sampleAddress("ghi-am-3.wav") : "",
      status: seconds ? paidLogStatuses.answered : paidLogStatuses.notAnswered,
    });
  }
}
