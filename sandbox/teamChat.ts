import type { ChatServer } from "./chat/ChatServer";
import { groupTypes, services } from "./chat/protocol";
import { tellGroup } from "./chat/requests/groupEvents";
import { type ChatWorld, userIdOfAgent } from "./chat/world/ChatWorld";
import type { SandboxTeam } from "./world/teams";

/**
 * Every team has a chat group. The service opens it and adds whoever joins; who leaves the team or is removed
 * leaves the group by a step of the application's own.
 */

/** Answers the id of the new group. */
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
  // Who was removed from the team and came back may never have left the group.
  if (group && !group.members.includes(userId)) {
    chat.world.join(group, userId);
    const content = { invited: [userId] };
    tellGroup(chat, group, { service: services.invitedToGroup, sender: group.admin, content });
  }
}

/** Teams that exist from the start find their group by its name, or get one. */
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
