import { type Body, groupTypes, results, services } from "../protocol";
import type { ChatGroup } from "../world/ChatWorld";
import { type GroupEvent, tellGroup } from "./groupEvents";
import { pagesOf } from "./lists";
import { describePerson } from "./others";
import { type ChatRequest, numbers, type RequestTable } from "./request";

const alreadyIn = 3;

/** Stores and sends a group event that the sender of a request has caused. */
const happen = (
  { chat, me, body }: ChatRequest,
  group: ChatGroup,
  service: number,
  content: Body,
  audience?: Pick<GroupEvent, "others" | "except">,
) => tellGroup(chat, group, { service, sender: me, content, msgId: Number(body.msgId), ...audience });

const refuse = ({ session, service, body }: ChatRequest) =>
  session.send(service, { r: results.refused, group: body.group, msgId: body.msgId });

/** Returns the group of a request. If the sender is not a member, rejects the request. */
function ownGroup(request: ChatRequest): ChatGroup | undefined {
  const { world } = request.chat;
  const group = world.groups.get(Number(request.body.group));
  if (world.isMember(group, request.me)) {
    return group;
  }
  refuse(request);
}

export const groupRequests: RequestTable = {
  [services.createGroup]: (request) => {
    const { chat, session, me, service, body } = request;
    const members = [...new Set([me, ...numbers(body.members)])].filter((id) => chat.world.person(id));
    const type = Number(body.type);
    const name = String(body.name);
    const group = chat.world.addGroup(chat.world.nextGroupId(), { type, name, admin: me, members });
    const created = happen(request, group, services.groupCreated, {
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
      ...created,
    });
  },
  [services.inviteToGroup]: (request) => {
    const { chat, session, service, body } = request;
    const group = ownGroup(request);
    if (!group) return;
    const inviteResult = numbers(body.members).map((user) => {
      const isKnown = chat.world.person(user);
      return { user, r: group.members.includes(user) ? alreadyIn : isKnown ? results.done : results.refused };
    });
    const invited = inviteResult.filter(({ r }) => r === results.done).map(({ user }) => user);
    for (const user of invited) {
      chat.world.join(group, user);
    }
    const event = invited.length
      ? happen(request, group, services.invitedToGroup, { invited })
      : { msgId: body.msgId, created: Date.now() };
    session.send(service, { r: results.done, group: group.id, inviteResult, ...event });
  },
  [services.leaveGroup]: (request) => {
    const { session, me, service, body } = request;
    const group = ownGroup(request);
    if (!group) return;
    const leaveUser = Number(body.leaveUser);
    // Only the admin can remove other members.
    if (!group.members.includes(leaveUser) || (leaveUser !== me && group.admin !== me)) {
      refuse(request);
      return;
    }
    group.members = group.members.filter((member) => member !== leaveUser);
    let newAdmin: number | undefined;
    if (group.admin === leaveUser) {
      const named = Number(body.newAdmin);
      newAdmin = group.members.includes(named) ? named : group.members[0];
      group.admin = newAdmin ?? 0;
    }
    const event = happen(
      request,
      group,
      services.leftGroup,
      { leaveUser, ...(newAdmin && { newAdmin }) },
      { others: [leaveUser] },
    );
    group.left.set(leaveUser, event.created);
    session.send(service, { r: results.done, group: group.id, leaveUserId: leaveUser, ...event });
  },
  [services.renameGroup]: (request) => {
    const { session, service, body } = request;
    const group = ownGroup(request);
    if (!group) return;
    group.name = String(body.name);
    const event = happen(request, group, services.groupRenamed, { name: group.name });
    session.send(service, { r: results.done, group: group.id, newName: group.name, ...event });
  },
  [services.changeGroupAdmin]: (request) => {
    const { session, me, service, body } = request;
    const group = ownGroup(request);
    if (!group) return;
    const newAdmin = Number(body.newAdmin);
    if (group.admin !== me || !group.members.includes(newAdmin)) {
      refuse(request);
      return;
    }
    group.admin = newAdmin;
    const event = happen(request, group, services.groupAdminChanged, { newAdmin });
    session.send(service, { r: results.done, group: group.id, newAdmin, ...event });
  },
  [services.joinPublicGroup]: (request) => {
    const { chat, session, me, service, body } = request;
    const group = chat.world.groups.get(Number(body.group));
    if (group?.type !== groupTypes.public || group.members.includes(me)) {
      refuse(request);
      return;
    }
    chat.world.join(group, me);
    // The device that sent the request receives the response instead of the event.
    const event = happen(request, group, service, {}, { except: session });
    session.send(service, { r: results.done, group: group.id, ...event });
  },
  [services.groupDetails]: ({ chat, session, me, service, body }) => {
    const { requestId } = body;
    const group = chat.world.groups.get(Number(body.group));
    if (!group || !chat.world.isOpenTo(group, me)) {
      session.send(service, { r: results.refused, requestId });
      return;
    }
    const { id, type, name, admin } = group;
    const members = group.members.flatMap((userId) => {
      const person = chat.world.person(userId);
      if (!person) return [];
      const { status, ...fields } = describePerson(chat, person);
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
    for (const { done, list } of pagesOf(groups)) {
      session.send(service, { done, list });
    }
  },
};
