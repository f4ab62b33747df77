/*
 * Builds the handlers for the buttons of a group screen. Each action ends in `confirmAndSend`,
 * which asks the user, sends the request only after a confirmation, and shows an error text if the
 * request fails. Adding members and leaving as admin first open a selection screen, whose result
 * feeds the confirmation. No handler touches the group data, so the caller has to learn of changes
 * by another way.
 */
import type { ChatGroupDetails, CorvexUserInfo } from "../../core/records/users";
import type { CorvexTextKey } from "../languages/CorvexLanguage";
import { useCorvexSdk } from "../useCorvexSdk";
import { useAlerts } from "../widgets/useAlerts";
import { withoutUsers } from "./memberRows";

interface ConfirmationTexts {
  /** The text of the confirmation: the part before the names and the part after them. */
  question: [CorvexTextKey, CorvexTextKey];
  errorText: CorvexTextKey;
}

/**
 * The actions for a group. The user has to confirm each of them. The screen of the group does not change until the
 * server reports the change.
 */
export function useGroupActions({ groupId, adminId, members }: ChatGroupDetails) {
  const { CorvexCore, Language, showSelectMember, showSelectMembers } = useCorvexSdk();
  const { showConfirmation, showError } = useAlerts();
  // Without an authenticated user the id is 0, which keeps the type a plain number for the
  // comparisons and requests below.
  const myId = CorvexCore.authenticatedUser?.userId ?? 0;

  // `request` is a function rather than a promise, because a promise would mean that the request
  // had already started before the user confirmed.
  const confirmAndSend = (
    { question: [textBefore, textAfter], errorText }: ConfirmationTexts,
    names: string,
    request: () => Promise<unknown>,
  ) => {
    // The space belongs to the names. "Ann" gives the first part, " Ann" and the second part,
    // while an empty string adds nothing between the parts.
    const subject = names && ` ${names}`;
    showConfirmation(`${Language.getText(textBefore)}${subject}${Language.getText(textAfter)}`, () => {
      request().catch(() => showError(errorText));
    });
  };

  // One request does both steps: it carries the id of the leaving user and the id of the next
  // admin.
  const leaveAndChangeAdmin = ({ userId: newAdminId, fullname }: CorvexUserInfo) =>
    confirmAndSend(
      {
        question: [
          "GROUP_ACTION_LEAVE_AND_CHANGE_ADMIN_PART_1_TEXT",
          "GROUP_ACTION_LEAVE_AND_CHANGE_ADMIN_PART_2_TEXT",
        ],
        errorText: "GROUP_ACTION_LEAVE_AND_CHANGE_ADMIN_ERROR_TEXT",
      },
      fullname,
      () => CorvexCore.leaveGroup({ groupId, leaveId: myId, newAdminId }),
    );

  const leaveGroup = () =>
    confirmAndSend(
      {
        question: ["GROUP_ACTION_LEAVE_PART_1_TEXT", "GROUP_ACTION_LEAVE_PART_2_TEXT"],
        errorText: "GROUP_ACTION_LEAVE_ERROR_TEXT",
      },
      "",
      () => CorvexCore.leaveGroup({ groupId, leaveId: myId }),
    );

  // Names and ids come from the same array, so the question lists exactly the users who are
  // invited, in the order of their selection.
  const addMember = (selected: CorvexUserInfo[]) =>
    confirmAndSend(
      {
        question: ["GROUP_ACTION_INVITE_PART_1_TEXT", "GROUP_ACTION_INVITE_PART_2_TEXT"],
        errorText: "GROUP_ACTION_INVITE_ERROR_TEXT",
      },
      selected.map(({ fullname }) => fullname).join(", "),
      () => CorvexCore.inviteGroup({ groupId, inviteIds: selected.map(({ userId }) => userId) }),
    );

  return {
    /** @param onConfirmed called after the confirmation, before the request */
    renameGroup: (newName: string, onConfirmed: () => void) =>
      confirmAndSend(
        {
          question: ["GROUP_ACTION_RENAME_PART_1_TEXT", "GROUP_ACTION_RENAME_PART_2_TEXT"],
          errorText: "GROUP_ACTION_RENAME_ERROR_TEXT",
        },
        newName,
        () => {
          // Runs before the request, so the text field closes even if the rename fails later. In
          // that case only the error alert tells the user.
          onConfirmed();
          return CorvexCore.renameGroup({ groupId, newName });
        },
      ),

    onAddMemberButtonPressed: () =>
      showSelectMembers({
        headerTitle: Language.getText("GROUP_SELECT_NEW_MEMBERS_TEXT"),
        ignoreMembers: members.map(({ userId }) => userId),
        // Current members are ignored in the selection, so they cannot be invited again.
        onSelectDone: ({ selected }) => addMember(selected),
      }),

    /** An admin has to select a new admin before leaving. */
    onLeaveGroupButtonPressed: () => {
      if (adminId !== myId) {
        leaveGroup();
        return;
      }
      // The user of this device is left out of the candidates, as the one who leaves cannot take
      // over the group.
      showSelectMember({
        headerTitle: Language.getText("GROUP_SELECT_NEW_ADMIN_TEXT"),
        members: withoutUsers(members, [myId]),
        onSelectDone: ({ selected }) => leaveAndChangeAdmin(selected),
      });
    },

    onJoinButtonPressed: () =>
      confirmAndSend(
        {
          question: ["GROUP_ACTION_JOIN_PART_1_TEXT", "GROUP_ACTION_JOIN_PART_2_TEXT"],
          errorText: "GROUP_ACTION_JOIN_ERROR_TEXT",
        },
        "",
        () => CorvexCore.joinPublicGroup({ groupId }),
      ),

    onChangeAdminButtonPressed: ({ userId: newAdminId, fullname }: CorvexUserInfo) =>
      confirmAndSend(
        {
          question: ["GROUP_ACTION_CHANGE_ADMIN_PART_1_TEXT", "GROUP_ACTION_CHANGE_ADMIN_PART_2_TEXT"],
          errorText: "GROUP_ACTION_CHANGE_ADMIN_ERROR_TEXT",
        },
        fullname,
        () => CorvexCore.changeAdminGroup({ groupId, newAdminId }),
      ),

    // Kicking uses the same request as leaving, with the id of the other member as `leaveId`
    // instead of `myId`.
    onKickMemberButtonPressed: ({ userId: leaveId, fullname }: CorvexUserInfo) =>
      confirmAndSend(
        {
          question: ["GROUP_ACTION_KICK_PART_1_TEXT", "GROUP_ACTION_KICK_PART_2_TEXT"],
          errorText: "GROUP_ACTION_KICK_ERROR_TEXT",
        },
        fullname,
        () => CorvexCore.leaveGroup({ groupId, leaveId }),
      ),
  };
}
