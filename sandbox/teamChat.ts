import type { ChatServer } from "./chat/ChatServer";
import { groupTypes, services } from "./chat/protocol";
import { tellGroup } from "./chat/requests/groupEvents";
import { type ChatWorld, userIdOfAgent } from "./chat/world/ChatWorld";
import type { SandboxTeam } from "./world/teams";

/**
 * Every team has a chat group. The server creates it and adds new members. When a member leaves the team or
 * is removed, the application itself removes the member from the group.
 */

/** Returns the id of the new group. */
export function openTeamChat(chat: ChatServer, name: string, leader: number): number {
  const admin = userIdOfAgent(leader);
  const type = groupTypes.private;
  const group = chat.world.addGroup(chat.world.nextGroupId(), { type, name, admin, members: [admin] });
  const content = { typeGroup: type, admin, name, members: [admin] };
  tellGroup(chat, group, { service: services.groupCreated, sender: admin, content });
  return group.id;
}

export function joinTeamChat(chat: ChatServer, groupId: number | "", uid: number) {
  const group = chat.world.groups.get(Number(groupId));
  const userId = userIdOfAgent(uid);
  // An agent who left the team and joins it again may still be in the group.
  if (group && !group.members.includes(userId)) {
    chat.world.join(group, userId);
    const content = { invited: [userId] };
    tellGroup(chat, group, { service: services.invitedToGroup, sender: group.admin, content });
  }
}

/** Links the initial teams to the chat groups of the same name, and creates missing groups. */
export function connectTeamChats(chat: ChatWorld, teams: SandboxTeam[]) {
  for (const team of teams) {
    const people = [team.uid, ...team.members.keys()].map(userIdOfAgent);
    const [admin = 0] = people;
    const known = [...chat.groups.values()].find(({ name }) => name === team.title);
    const fields = { type: groupTypes.private, name: team.title, admin, members: [admin] };
    const group = known ?? chat.addGroup(chat.nextGroupId(), fields);
    for (const userId of people.filter((person) => !group.members.includes(person))) {
      chat.join(group, userId);
    }
    team.chatid = group.id;
  }
}
