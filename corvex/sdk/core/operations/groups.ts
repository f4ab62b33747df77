import { errorCodes } from "../constants/errorCodes";
import { groupConstants, listConstants } from "../constants/otherConstants";
import { serviceTypes } from "../constants/serviceTypes";
import { type Body, isRepeated } from "../protocol";
import type { CorvexUserInfo } from "../records/users";
import { request } from "./operation";
import { listOf, notZero, oneOf, optional, text } from "./rules";

const groupType = oneOf(groupConstants.GROUP_TYPE_PRIVATE, groupConstants.GROUP_TYPE_PUBLIC);

const areNumbers = (ids: unknown[]) => ids.every((id) => typeof id === "number");

export const createGroup = request({
  uncallKey: "UNCALL_KEY_GROUP_CREATE",
  delegate: "onGroupCreateReturn",
  missing: "Missing create group params",
  failures: {
    send: "Cannot send create group data, send create group fail",
    answer: "Cannot detect create group result",
    refused: "Server response with error, create group fail",
  },
  rules: { type: groupType, name: text, memberIds: listOf<number>() },
  check: ({ memberIds }) => !areNumbers(memberIds) && "memberIds must contain all numbers",
  packet: ({ type, name, memberIds }, { newId }) => [
    serviceTypes.GROUP_CREATE,
    { msgId: newId(), type, name, members: memberIds },
  ],
  answer: {
    success: errorCodes.REQUEST_SUCCESS_FROM_SERVER,
    read: ({ type, group, msgId, admin, name, members, created }) => ({
      type,
      groupId: group,
      msgId,
      adminId: admin,
      name,
      memberIds: members,
      created,
    }),
  },
});

export const inviteGroup = request({
  uncallKey: "UNCALL_KEY_GROUP_INVITE",
  delegate: "onGroupInviteReturn",
  missing: "Missing invite group params",
  failures: {
    send: "Cannot send invite group data, send invite group fail",
    answer: "Cannot detect invite group result",
    refused: "Server response with error, invite group fail",
  },
  rules: { groupId: notZero, inviteIds: listOf<number>() },
  check: ({ inviteIds }) => !areNumbers(inviteIds) && "inviteIds must contain all numbers",
  packet: ({ groupId, inviteIds }, { newId }) => [
    serviceTypes.GROUP_INVITE,
    { msgId: newId(), group: groupId, members: inviteIds },
  ],
  answer: {
    success: errorCodes.GROUP_INVITE_SUCCESS_FROM_SERVER,
    repeats: ["group"],
    read: ({ group, msgId, inviteResult, created }) => {
      const invited = inviteResult.filter(({ r }) => r === errorCodes.GROUP_INVITE_SUCCESS_FROM_SERVER);
      return { groupId: group, msgId, inviteIds: invited.map(({ user }) => user), created };
    },
  },
});

/** Leaves a group, or removes another member. */
export const leaveGroup = request({
  uncallKey: "UNCALL_KEY_GROUP_LEAVE",
  delegate: "onGroupLeaveReturn",
  missing: "Missing leave group params",
  failures: {
    send: "Cannot send leave group data, send leave group fail",
    answer: "Cannot detect leave group result",
    refused: "Server response with error, leave group fail",
  },
  rules: { groupId: notZero, leaveId: notZero, newAdminId: optional(notZero) },
  packet: ({ groupId, leaveId, newAdminId }, { newId }) => [
    serviceTypes.GROUP_LEAVE,
    { msgId: newId(), group: groupId, leaveUser: leaveId, newAdmin: newAdminId },
  ],
  answer: {
    success: errorCodes.GROUP_LEAVE_SUCCESS_FROM_SERVER,
    repeats: ["group"],
    isFor: ({ leaveUser }, { leaveUserId }) => isRepeated(leaveUser, leaveUserId),
    read: ({ group, msgId, created }, _me, { leaveUser }) => ({
      groupId: group,
      msgId,
      leaveId: leaveUser,
      created,
    }),
  },
});

export const renameGroup = request({
  uncallKey: "UNCALL_KEY_GROUP_RENAME",
  delegate: "onGroupRenameReturn",
  missing: "Missing rename group params",
  failures: {
    send: "Cannot send rename group data, send rename group fail",
    answer: "Cannot detect rename group result",
    refused: "Server response with error, rename group fail",
  },
  rules: { groupId: notZero, newName: { ...text, notEqual: "0" } },
  packet: ({ groupId, newName }, { newId }) => [
    serviceTypes.GROUP_RENAME,
    { msgId: newId(), group: groupId, name: newName },
  ],
  answer: {
    success: errorCodes.GROUP_RENAME_SUCCESS_FROM_SERVER,
    repeats: ["group"],
    read: ({ group, msgId, newName, created }) => ({ groupId: group, msgId, newName, created }),
  },
});

export const changeAdminGroup = request({
  uncallKey: "UNCALL_KEY_GROUP_CHANGE_ADMIN",
  delegate: "onGroupAdminChangeReturn",
  missing: "Missing change admin group params",
  failures: {
    send: "Cannot send change admin group data, send change admin group fail",
    answer: "Cannot detect change admin group result",
    refused: "Server response with error, change admin group fail",
    anonymous: "Cannot change admin group when not authenticated",
  },
  rules: { groupId: notZero, newAdminId: notZero },
  packet: ({ groupId, newAdminId }, { newId, me }) => [
    serviceTypes.GROUP_CHANGE_ADMIN,
    { msgId: newId(), group: groupId, newAdmin: newAdminId, from: me?.userId },
  ],
  answer: {
    success: errorCodes.GROUP_CHANGE_ADMIN_SUCCESS_FROM_SERVER,
    repeats: ["group"],
    read: ({ group, msgId, newAdmin, created }) => ({ groupId: group, msgId, newAdminId: newAdmin, created }),
  },
});

export const joinPublicGroup = request({
  uncallKey: "UNCALL_KEY_GROUP_JOIN_PUBLIC",
  delegate: "onGroupJoinPublicReturn",
  missing: "Missing join public group params",
  failures: {
    send: "Cannot send join public group data, send join public group fail",
    answer: "Cannot detect public joined group",
    refused: "Server response with error, join public group fail",
  },
  rules: { groupId: notZero },
  packet: ({ groupId }, { newId }) => [serviceTypes.GROUP_JOIN_PUBLIC, { msgId: newId(), group: groupId }],
  answer: {
    success: errorCodes.GROUP_JOIN_PUBLIC_SUCCESS_FROM_SERVER,
    repeats: ["group"],
    read: ({ group, msgId, created }, me) => ({ groupId: group, msgId, joinId: me, created }),
  },
});

const memberOf = ({ userId, username, fullname, online, lastVisitDate }: Body): CorvexUserInfo => ({
  userId,
  corVexUserId: username,
  fullname,
  status: online,
  lastVisitDate,
});

export const getDetailsGroup = request({
  uncallKey: "UNCALL_KEY_GROUP_GET_DETAILS",
  delegate: "onGroupGetDetailsReturn",
  missing: "Missing get details group params",
  failures: {
    send: "Cannot send get details group data, send get details group fail",
    answer: "Cannot detect get details group result",
    refused: "Server response with error, get details group fail",
  },
  rules: { groupId: notZero },
  packet: ({ groupId }, { newRequestNumber }) => [
    serviceTypes.GROUP_GET_DETAILS,
    { group: groupId, requestId: newRequestNumber() },
  ],
  requestKey: ({ requestId }) => requestId,
  answer: {
    success: errorCodes.GROUP_GET_DETAILS_SUCCESS_FROM_SERVER,
    repeats: ["requestId"],
    read: ({ type, group, name, admin, members }) => {
      // In other packets, `members` contains only ids.
      const details = (members as unknown as Body[]).map(memberOf);
      const memberIds = details.map(({ userId }) => userId);
      return { type, groupId: group, name, adminId: admin, memberIds, members: details };
    },
  },
});

/** Fetches the user's private groups, or all public groups. */
export const getListGroups = request({
  uncallKey: "UNCALL_KEY_GROUP_GET_LIST",
  delegate: "onGroupGetListReturn",
  missing: "Missing groups params",
  failures: {
    send: "Cannot send get groups data, get groups fail",
    answer: "Cannot detect groups list, get groups fail",
  },
  rules: { groupType },
  packet: ({ groupType }) => [
    groupType === groupConstants.GROUP_TYPE_PRIVATE
      ? serviceTypes.GROUP_GET_LIST_PRIVATE
      : serviceTypes.GROUP_GET_LIST_PUBLIC,
    {},
  ],
  answer: {
    isPaged: true,
    read: (body) =>
      Array.isArray(body)
        ? { done: listConstants.GET_LIST_DONE, list: body.map(privateGroupOf) }
        : { done: body.done, list: body.list.map(publicGroupOf) },
  },
});

const privateGroupOf = ({ groupId, name, admin, members }: Body) => ({
  type: groupConstants.GROUP_TYPE_PRIVATE,
  groupId,
  name,
  adminId: admin,
  membersCount: members.length,
  isIn: groupConstants.GROUP_IS_IN,
  isAutojoin: groupConstants.GROUP_IS_NOT_AUTO_JOIN,
});

const publicGroupOf = ({ groupId, name, admin, count, inGroup, autoJoin }: Body) => ({
  type: groupConstants.GROUP_TYPE_PUBLIC,
  groupId,
  name,
  adminId: admin,
  membersCount: count,
  isIn: inGroup,
  isAutojoin: autoJoin,
});
