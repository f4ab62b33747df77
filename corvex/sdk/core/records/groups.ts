interface GroupAnswer {
  groupId: number;
  /** The id of the message about this change in the group's chat. */
  msgId: number;
  created: number;
}

export interface CreatedGroup extends GroupAnswer {
  type: number;
  adminId: number;
  name: string;
  memberIds: number[];
}

export interface InvitedToGroup extends GroupAnswer {
  /** The users whose invitation succeeded. */
  inviteIds: number[];
}

export interface LeftGroup extends GroupAnswer {
  leaveId: number;
}

export interface RenamedGroup extends GroupAnswer {
  newName: string;
}

export interface ChangedGroupAdmin extends GroupAnswer {
  newAdminId: number;
}

export interface JoinedGroup extends GroupAnswer {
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
