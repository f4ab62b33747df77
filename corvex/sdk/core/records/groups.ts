interface GroupResponse {
  groupId: number;
  /** The id of the message about this change in the group's chat. */
  msgId: number;
  created: number;
}

export interface CreatedGroup extends GroupResponse {
  type: number;
  adminId: number;
  name: string;
  memberIds: number[];
}

export interface InvitedToGroup extends GroupResponse {
  /** The users whose invitation succeeded. */
  inviteIds: number[];
}

export interface LeftGroup extends GroupResponse {
  leaveId: number;
}

export interface RenamedGroup extends GroupResponse {
  newName: string;
}

export interface ChangedGroupAdmin extends GroupResponse {
  newAdminId: number;
}

export interface JoinedGroup extends GroupResponse {
  joinId: number;
}

export interface ChatGroupListItem {
  /** GROUP_TYPE_PRIVATE or GROUP_TYPE_PUBLIC. */
  type: number;
  groupId: number;
  name: string;
  adminId: number;
  membersCount: number;
  isIn: number;
  isAutojoin: number;
}
