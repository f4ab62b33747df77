import type { ChatServer } from "./chat/ChatServer";
import { groupTypes, services } from "./chat/protocol";
import { publishGroupEvent } from "./chat/requests/groupEvents";
import { type ChatWorld, userIdOfAgent } from "./chat/world/ChatWorld";
import type { SandboxTeam } from "./world/teams";

/**
 * Every team has a chat group. The server creates it and adds new members. When a member leaves the team or
 * is removed, the application itself removes the member from the group.
 */

/** Returns the id of the new group. */
export function createTeamChat(chat: ChatServer, name: string, leader: number): number {
  const admin = userIdOfAgent(leader);
  const type = groupTypes.private;
  const group = chat.world.addGroup(chat.world.nextGroupId(), { type, name, admin, members: [admin] });
  const content = { typeGroup: type, admin, name, members: [admin] };
  publishGroupEvent(chat, group, { service: services.groupCreated, sender: admin, content });
  return group.id;
}

export function joinTeamChat(chat: ChatServer, groupId: number | "", uid: number) {
  const group = chat.world.groups.get(Number(groupId));
  const userId = userIdOfAgent(uid);
  // An agent who left the team and joins it again may still be in the group.
  if (group && !group.members.includes(userId)) {
    chat.world.addMember(group, userId);
    const content = { invited: [userId] };
    publishGroupEvent(chat, group, { service: services.invitedToGroup, sender: group.admin, content });
  }
}

/** Links the initial teams to the chat groups of the same name, and creates missing groups. */
export function linkTeamChats(chat: ChatWorld, teams: SandboxTeam[]) {
  for (const team of teams) {
    const userIds = [team.uid, ...team.members.keys()].map(userIdOfAgent);
    const [admin = 0] = userIds;
    const existingGroup = [...chat.groups.values()].find(({ name }) => name === team.title);
    const fields = { type: groupTypes.private, name: team.title, admin, members: [admin] };
    const group = existingGroup ?? chat.addGroup(chat.nextGroupId(), fields);
    for (const userId of userIds.filter((person) => !group.members.includes(person))) {
      chat.addMember(group, userId);
    }
    team.chatid = group.id;
  }
}
