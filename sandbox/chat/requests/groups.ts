/*
 * Handles the requests that create, change and list groups, keyed by service number. Requests that
 * change an existing group follow one path: look up the group, check the sender's rights, change
 * the group, publish an event and answer the requesting session. The change comes before the
 * event, because the event goes to the members the group has at that moment. The `msgId` and
 * `created` of the stored event are merged into the response, so that the sender and the members
 * see the same values. Lookups store nothing and only answer the session.
 */
import { type Body, groupTypes, results, services } from "../protocol";
import type { ChatGroup } from "../world/ChatWorld";
import { type GroupEvent, publishGroupEvent } from "./groupEvents";
import { splitIntoPages } from "./lists";
import { toUserInfo } from "./otherRequests";
import { type ChatRequest, type RequestHandlers, toNumbers } from "./request";

/**
 * Result for a single user in `inviteResult`, not for a whole request.
 */
const alreadyMemberResult = 3;

/** Stores and sends a group event that the sender of a request has caused. */
const publishEvent = (
  { chat, me, body }: ChatRequest,
  group: ChatGroup,
  service: number,
  content: Body,
  audience?: Pick<GroupEvent, "others" | "except">,
) => publishGroupEvent(chat, group, { service, sender: me, content, msgId: Number(body.msgId), ...audience });

/**
 * Echoes `group` and `msgId` as they came in, so that the client can match the rejection to its
 * request.
 */
const reject = ({ session, service, body }: ChatRequest) =>
  session.send(service, { r: results.rejected, group: body.group, msgId: body.msgId });

/** Returns the group of a request. If the sender is not a member, rejects the request. */
function requireOwnGroup(request: ChatRequest): ChatGroup | undefined {
  const { world } = request.chat;
  const group = world.groups.get(Number(request.body.group));
  if (world.isMember(group, request.me)) {
    return group;
  }
  // The response is sent here, so callers must simply return when they get undefined.
  reject(request);
}

export const groupRequests: RequestHandlers = {
  [services.createGroup]: (request) => {
    const { chat, session, me, service, body } = request;
    // The creator comes first, even if the client also lists them. With `me` = 1 and `members` =
    // [2, 1, 2, 99], where 99 is unknown, the result is [1, 2].
    const members = [...new Set([me, ...toNumbers(body.members)])].filter((id) => chat.world.findPerson(id));
    const type = Number(body.type);
    const name = String(body.name);
    const group = chat.world.addGroup(chat.world.nextGroupId(), { type, name, admin: me, members });
    // The event gets its own copy of `members`, so that later changes to the array passed to
    // `addGroup` cannot alter the stored event.
    const event = publishEvent(request, group, services.groupCreated, {
      typeGroup: type,
      admin: me,
      name,
      members: [...members],
    });
    session.send(service, {
      r: results.accepted,
      type,
      group: group.id,
      admin: me,
      name,
      members,
      ...event,
    });
  },
  [services.inviteToGroup]: (request) => {
    const { chat, session, service, body } = request;
    const group = requireOwnGroup(request);
    if (!group) return;
    // Evaluated before anyone is added, because membership decides the result. If 2 is a member, 5
    // is a known person and 99 is unknown, inviting [2, 5, 99] gives `alreadyMemberResult`, `done`
    // and `rejected`, and only 5 is added.
    const inviteResult = toNumbers(body.members).map((user) => {
      const person = chat.world.findPerson(user);
      return {
        user,
        r: group.members.includes(user) ? alreadyMemberResult : person ? results.done : results.rejected,
      };
    });
    const invited = inviteResult.filter(({ r }) => r === results.done).map(({ user }) => user);
    for (const user of invited) {
      chat.world.addMember(group, user);
    }
    // Without new members, no event is stored. The response then repeats the client's `msgId` and
    // uses the current time, so it has the same fields in both cases.
    const event = invited.length
      ? publishEvent(request, group, services.invitedToGroup, { invited })
      : { msgId: body.msgId, created: Date.now() };
    session.send(service, { r: results.done, group: group.id, inviteResult, ...event });
  },
  [services.leaveGroup]: (request) => {
    const { session, me, service, body } = request;
    const group = requireOwnGroup(request);
    if (!group) return;
    const leaveUser = Number(body.leaveUser);
    // Only the admin can remove other members.
    if (!group.members.includes(leaveUser) || (leaveUser !== me && group.admin !== me)) {
      reject(request);
      return;
    }
    // From here on, the leaving user is no longer a recipient of group events. That is why the
    // event below names them in `others`.
    group.members = group.members.filter((member) => member !== leaveUser);
    let newAdmin: number | undefined;
    // A group that loses its admin gets a new one from the remaining members. If [2, 3] remain, a
    // `newAdmin` of 3 is accepted, while a missing or unknown one falls back to 2. If nobody
    // remains, the admin becomes 0 and the event has no `newAdmin`.
    if (group.admin === leaveUser) {
      const requestedAdmin = Number(body.newAdmin);
      newAdmin = group.members.includes(requestedAdmin) ? requestedAdmin : group.members[0];
      group.admin = newAdmin ?? 0;
    }
    const event = publishEvent(
      request,
      group,
      services.leftGroup,
      { leaveUser, ...(newAdmin && { newAdmin }) },
      { others: [leaveUser] },
    );
    // Uses the time of the stored event, not a second call of the clock, so that both values are
    // equal.
    group.leftAt.set(leaveUser, event.created);
    session.send(service, { r: results.done, group: group.id, leaveUserId: leaveUser, ...event });
  },
  [services.renameGroup]: (request) => {
    const { session, service, body } = request;
    const group = requireOwnGroup(request);
    if (!group) return;
    // Any member can rename the group, unlike changing its admin.
    group.name = String(body.name);
    const event = publishEvent(request, group, services.groupRenamed, { name: group.name });
    session.send(service, { r: results.done, group: group.id, newName: group.name, ...event });
  },
  [services.changeGroupAdmin]: (request) => {
    const { session, me, service, body } = request;
    const group = requireOwnGroup(request);
    if (!group) return;
    const newAdmin = Number(body.newAdmin);
    // The new admin must already be a member, so the role cannot go to an outsider.
    if (group.admin !== me || !group.members.includes(newAdmin)) {
      reject(request);
      return;
    }
    group.admin = newAdmin;
    const event = publishEvent(request, group, services.groupAdminChanged, { newAdmin });
    session.send(service, { r: results.done, group: group.id, newAdmin, ...event });
  },
  [services.joinPublicGroup]: (request) => {
    const { chat, session, me, service, body } = request;
    const group = chat.world.groups.get(Number(body.group));
    // An unknown group has no type here, so it is rejected by the same check as a group that isn't
    // public.
    if (group?.type !== groupTypes.public || group.members.includes(me)) {
      reject(request);
      return;
    }
    // Must precede the event, so that the other devices of the new member receive it too.
    chat.world.addMember(group, me);
    // The device that sent the request receives the response instead of the event.
    const event = publishEvent(request, group, service, {}, { except: session });
    session.send(service, { r: results.done, group: group.id, ...event });
  },
  [services.groupDetails]: ({ chat, session, me, service, body }) => {
    const { requestId } = body;
    const group = chat.world.groups.get(Number(body.group));
    // Membership is not required as such: `isOpenTo` decides. These responses are matched by
    // `requestId`, so `reject` does not fit.
    if (!group || !chat.world.isOpenTo(group, me)) {
      session.send(service, { r: results.rejected, requestId });
      return;
    }
    const { id, type, name, admin } = group;
    // Members without a person record are left out, and `status` is sent under the name `online`.
    const members = group.members.flatMap((userId) => {
      const person = chat.world.findPerson(userId);
      if (!person) return [];
      const { status, ...fields } = toUserInfo(chat, person);
      return [{ ...fields, online: status }];
    });
    session.send(service, { r: results.done, requestId, type, group: id, name, admin, members });
  },
  [services.privateGroups]: ({ chat, session, me, service }) => {
    const groups = [...chat.world.groups.values()].filter(
      ({ type, members }) => type === groupTypes.private && members.includes(me),
    );
    session.send(
      service,
      groups.map(({ id, name, admin, members }) => ({ groupId: id, name, admin, members })),
    );
  },
  [services.publicGroups]: ({ chat, session, me, service }) => {
    // Lists all public groups, including those the user is not in. `inGroup` tells them apart.
    const groups = [...chat.world.groups.values()]
      .filter(({ type }) => type === groupTypes.public)
      .map(({ id, name, admin, members }) => ({
        groupId: id,
        name,
        admin,
        count: members.length,
        inGroup: members.includes(me) ? 1 : 0,
        autoJoin: 0,
      }));
    // Without public groups, this still sends one packet with an empty list and `done` = 1, so the
    // client knows that the list is complete.
    for (const { done, list } of splitIntoPages(groups)) {
      session.send(service, { done, list });
    }
  },
};
