import { errorCodes } from "../constants/errorCodes";
import { groupConstants, listConstants } from "../constants/otherConstants";
import { serviceTypes } from "../constants/serviceTypes";
import { type Body, isSameOrMissing } from "../protocol";
import type { CorvexUserInfo } from "../records/users";
import { defineRequest } from "./operation";
import { listOf, notZero, oneOf, optional, text } from "./rules";

const groupType = oneOf(groupConstants.GROUP_TYPE_PRIVATE, groupConstants.GROUP_TYPE_PUBLIC);

const areNumbers = (ids: unknown[]) => ids.every((id) => typeof id === "number");

export const createGroup = defineRequest({
  uncallKey: "UNCALL_KEY_GROUP_CREATE",
  delegate: "onGroupCreateReturn",
  missingParams: "Missing create group params",
  errorMessages: {
    send: "Cannot send create group data, send create group fail",
    invalidResponse: "Cannot detect create group result",
    rejected: "Server response with error, create group fail",
  },
  rules: { type: groupType, name: text, memberIds: listOf<number>() },
  check: ({ memberIds }) => !areNumbers(memberIds) && "memberIds must contain all numbers",
  packet: ({ type, name, memberIds }, { newId }) => [
    serviceTypes.GROUP_CREATE,
    { msgId: newId(), type, name, members: memberIds },
  ],
  response: {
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

export const inviteGroup = defineRequest({
  uncallKey: "UNCALL_KEY_GROUP_INVITE",
  delegate: "onGroupInviteReturn",
  missingParams: "Missing invite group params",
  errorMessages: {
    send: "Cannot send invite group data, send invite group fail",
    invalidResponse: "Cannot detect invite group result",
    rejected: "Server response with error, invite group fail",
  },
  rules: { groupId: notZero, inviteIds: listOf<number>() },
  check: ({ inviteIds }) => !areNumbers(inviteIds) && "inviteIds must contain all numbers",
  packet: ({ groupId, inviteIds }, { newId }) => [
    serviceTypes.GROUP_INVITE,
    { msgId: newId(), group: groupId, members: inviteIds },
  ],
  response: {
    success: errorCodes.GROUP_INVITE_SUCCESS_FROM_SERVER,
    matchingFields: ["group"],
    read: ({ group, msgId, inviteResult, created }) => {
      const invited = inviteResult.filter(({ r }) => r === errorCodes.GROUP_INVITE_SUCCESS_FROM_SERVER);
      return { groupId: group, msgId, inviteIds: invited.map(({ user }) => user), created };
    },
  },
});

/** Leaves a group, or removes another member. */
export const leaveGroup = defineRequest({
  uncallKey: "UNCALL_KEY_GROUP_LEAVE",
  delegate: "onGroupLeaveReturn",
  missingParams: "Missing leave group params",
  errorMessages: {
    send: "Cannot send leave group data, send leave group fail",
    invalidResponse: "Cannot detect leave group result",
    rejected: "Server response with error, leave group fail",
  },
  rules: { groupId: notZero, leaveId: notZero, newAdminId: optional(notZero) },
  packet: ({ groupId, leaveId, newAdminId }, { newId }) => [
    serviceTypes.GROUP_LEAVE,
    { msgId: newId(), group: groupId, leaveUser: leaveId, newAdmin: newAdminId },
  ],
  response: {
    success: errorCodes.GROUP_LEAVE_SUCCESS_FROM_SERVER,
    matchingFields: ["group"],
    matches: ({ leaveUser }, { leaveUserId }) => isSameOrMissing(leaveUser, leaveUserId),
    read: ({ group, msgId, created }, _ownId, { leaveUser }) => ({
      groupId: group,
      msgId,
      leaveId: leaveUser,
      created,
    }),
  },
});

export const renameGroup = defineRequest({
  uncallKey: "UNCALL_KEY_GROUP_RENAME",
  delegate: "onGroupRenameReturn",
  missingParams: "Missing rename group params",
  errorMessages: {
    send: "Cannot send rename group data, send rename group fail",
    invalidResponse: "Cannot detect rename group result",
    rejected: "Server response with error, rename group fail",
  },
  rules: { groupId: notZero, newName: { ...text, notEqual: "0" } },
  packet: ({ groupId, newName }, { newId }) => [
    serviceTypes.GROUP_RENAME,
    { msgId: newId(), group: groupId, name: newName },
  ],
  response: {
    success: errorCodes.GROUP_RENAME_SUCCESS_FROM_SERVER,
    matchingFields: ["group"],
    read: ({ group, msgId, newName, created }) => ({ groupId: group, msgId, newName, created }),
  },
});

export const changeAdminGroup = defineRequest({
  uncallKey: "UNCALL_KEY_GROUP_CHANGE_ADMIN",
  delegate: "onGroupAdminChangeReturn",
  missingParams: "Missing change admin group params",
  errorMessages: {
    send: "Cannot send change admin group data, send change admin group fail",
    invalidResponse: "Cannot detect change admin group result",
    rejected: "Server response with error, change admin group fail",
    notAuthenticated: "Cannot change admin group when not authenticated",
  },
  rules: { groupId: notZero, newAdminId: notZero },
  packet: ({ groupId, newAdminId }, { newId, user }) => [
    serviceTypes.GROUP_CHANGE_ADMIN,
    { msgId: newId(), group: groupId, newAdmin: newAdminId, from: user?.userId },
  ],
  response: {
    success: errorCodes.GROUP_CHANGE_ADMIN_SUCCESS_FROM_SERVER,
    matchingFields: ["group"],
    read: ({ group, msgId, newAdmin, created }) => ({ groupId: group, msgId, newAdminId: newAdmin, created }),
  },
});

export const joinPublicGroup = defineRequest({
  uncallKey: "UNCALL_KEY_GROUP_JOIN_PUBLIC",
  delegate: "onGroupJoinPublicReturn",
  missingParams: "Missing join public group params",
  errorMessages: {
    send: "Cannot send join public group data, send join public group fail",
    invalidResponse: "Cannot detect public joined group",
    rejected: "Server response with error, join public group fail",
  },
  rules: { groupId: notZero },
  packet: ({ groupId }, { newId }) => [serviceTypes.GROUP_JOIN_PUBLIC, { msgId: newId(), group: groupId }],
  response: {
    success: errorCodes.GROUP_JOIN_PUBLIC_SUCCESS_FROM_SERVER,
    matchingFields: ["group"],
    read: ({ group, msgId, created }, ownId) => ({ groupId: group, msgId, joinId: ownId, created }),
  },
});

const memberOf = ({ userId, username, fullname, online, lastVisitDate }: Body): CorvexUserInfo => ({
  userId,
  corVexUserId: username,
  fullname,
  status: online,
  lastVisitDate,
});

export const getDetailsGroup = defineRequest({
  uncallKey: "UNCALL_KEY_GROUP_GET_DETAILS",
  delegate: "onGroupGetDetailsReturn",
  missingParams: "Missing get details group params",
  errorMessages: {
    send: "Cannot send get details group data, send get details group fail",
    invalidResponse: "Cannot detect get details group result",
    rejected: "Server response with error, get details group fail",
  },
  rules: { groupId: notZero },
  packet: ({ groupId }, { newRequestNumber }) => [
    serviceTypes.GROUP_GET_DETAILS,
    { group: groupId, requestId: newRequestNumber() },
  ],
  requestKey: ({ requestId }) => requestId,
  response: {
    success: errorCodes.GROUP_GET_DETAILS_SUCCESS_FROM_SERVER,
    matchingFields: ["requestId"],
    read: ({ type, group, name, admin, members }) => {
      // `members` contains records here. `Body` declares ids, because other packets only contain those.
      const details = (members as unknown as Body[]).map(memberOf);
      const memberIds = details.map(({ userId }) => userId);
      return { type, groupId: group, name, adminId: admin, memberIds, members: details };
    },
  },
});

/** Fetches the user's private groups, or all public groups. */
export const getListGroups = defineRequest({
  uncallKey: "UNCALL_KEY_GROUP_GET_LIST",
  delegate: "onGroupGetListReturn",
  missingParams: "Missing groups params",
  errorMessages: {
    send: "Cannot send get groups data, get groups fail",
    invalidResponse: "Cannot detect groups list, get groups fail",
  },
  rules: { groupType },
  packet: ({ groupType }) => [
    groupType === groupConstants.GROUP_TYPE_PRIVATE
      ? serviceTypes.GROUP_GET_LIST_PRIVATE
      : serviceTypes.GROUP_GET_LIST_PUBLIC,
    {},
  ],
  response: {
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
