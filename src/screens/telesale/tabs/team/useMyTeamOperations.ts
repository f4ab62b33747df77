/*
 * Turns the buttons of the team view into sequences of server and chat requests. Most actions ask
 * for confirmation and then execute their steps inside `run`, where each `step` has its own
 * loading and error text. A failed step ends the sequence, so the order of the steps decides what
 * has already changed at that point. After a change, `onRefreshData` loads the team again, as
 * nothing here edits the loaded data.
 */
import { uploadFields, uploadFile } from "../../../../api/files";
import type { Team, TeamMember } from "../../../../api/records/team";
import { deleteTeam, leaveTeam, removeTeamMember, updateTeam } from "../../../../api/teams";
import { useAlerts } from "../../../../common/hooks/useAlerts";
import { useCorvexSdkInstance } from "../../../../common/hooks/useCorvexSdkInstance";
import { usePicturePicker } from "../../../../common/hooks/usePicturePicker";
import { DomainConstants } from "../../../../constants/DomainConstants";
import { useTexts } from "../../../../languages/useTexts";
import { useAuthenticatedData } from "../../../../store/hooks";
import { changeTeam } from "../../team/changeTeam";
import { useTeamSteps } from "../../team/useTeamSteps";

/** The actions for the agent's own team. Its members and its name are also changed in the team's chat group. */
export function useMyTeamOperations(onRefreshData: () => void) {
  const texts = useTexts();
  const { showError, confirm } = useAlerts();
  const { run, step } = useTeamSteps("TELESALE_TEAM_MY");
  const choosePicture = usePicturePicker();
  const sdk = useCorvexSdkInstance();
  const session = useAuthenticatedData();
  const token = session?.token ?? "";

  /** Returns the chat SDK if it is connected. Otherwise shows an error, because the chat group cannot be changed. */
  const getConnectedChat = () => {
    // The handlers below call this before they ask for confirmation, so the agent is not asked
    // about something that cannot be done.
    if (sdk?.CorvexCore.slaveSocketConnected) return sdk;
    showError(texts.TELESALE_TEAM_MY_CHAT_NOT_CONNECTED_ERROR_TEXT);
    return null;
  };

  const onTeamAvatarButtonPressed = (team: Team) =>
    choosePicture(
      {
        title: texts.TELESALE_TEAM_MY_SELECT_IMAGE_ACTION_SHEET_TITLE_TEXT,
        camera: texts.TELESALE_TEAM_MY_SELECT_IMAGE_ACTION_SHEET_OPTION_CAMERA_TEXT,
        gallery: texts.TELESALE_TEAM_MY_SELECT_IMAGE_ACTION_SHEET_OPTION_GALLERY_TEXT,
        cancel: texts.TELESALE_TEAM_MY_SELECT_IMAGE_ACTION_SHEET_OPTION_CANCEL_TEXT,
        tooBig: texts.TELESALE_TEAM_MY_FILE_SIZE_TOO_BIG_ERROR_TEXT,
      },
      (picture) =>
        run(async () => {
          // The upload has to come first, because the team is updated with the address it returns.
          // If it fails, the team keeps its old picture.
          const { file: icon } = await step(
            texts.TELESALE_TEAM_MY_UPLOAD_AVATAR_LOADING_TEXT,
            texts.TELESALE_TEAM_MY_UPLOAD_AVATAR_ERROR_TEXT,
            () => uploadFile(token, uploadFields(picture, `avatar/${session?.user.uid}`)),
          );
          await step(
            texts.TELESALE_TEAM_MY_UPDATE_AVATAR_LOADING_TEXT,
            texts.TELESALE_TEAM_MY_UPDATE_AVATAR_ERROR_TEXT,
            () => updateTeam(token, team.id, { icon }),
          );
          onRefreshData();
        }),
    );

  const onTeamNameShouldChange = (team: Team, name: string) => {
    const chat = getConnectedChat();
    if (!chat) return;
    const question = texts.TELESALE_TEAM_MY_UPDATE_NAME_CONFIRMATION_PART_1_TEXT;
    confirm(`${question} '${name}' ${texts.TELESALE_TEAM_MY_UPDATE_NAME_CONFIRMATION_PART_2_TEXT}`, () =>
      run(async () => {
        // The chat comes before the server. If the chat rejects the name, the server is not asked
        // and the team keeps its title.
        await step(
          texts.TELESALE_TEAM_MY_UPDATE_NAME_CHAT_LOADING_TEXT,
          texts.TELESALE_TEAM_MY_UPDATE_NAME_CHAT_ERROR_TEXT,
          () => chat.CorvexCore.renameGroup({ groupId: Number(team.chatid), newName: name }),
        );
        await step(
          texts.TELESALE_TEAM_MY_UPDATE_NAME_LOADING_TEXT,
          texts.TELESALE_TEAM_MY_UPDATE_NAME_ERROR_TEXT,
          () => updateTeam(token, team.id, { title: name }),
        );
        onRefreshData();
      }),
    );
  };

  const onLeaveButtonPressed = (team: Team) => {
    const chat = getConnectedChat();
    if (!chat) return;
    confirm(texts.TELESALE_TEAM_MY_LEAVE_TEAM_CONFIRMATION_TEXT, () =>
      run(async () => {
        // The last argument tells from the agent's own team whether the change took place, for the
        // case that the response is lost. After leaving, there must be no team.
        await step(
          texts.TELESALE_TEAM_MY_LEAVE_TEAM_LOADING_TEXT,
          texts.TELESALE_TEAM_MY_LEAVE_TEAM_ERROR_TEXT,
          () => changeTeam(token, leaveTeam(token, team.id), (ownTeam) => !ownTeam),
        );
        // The agent has already left the team here, so `finally` reloads it even if the chat step
        // fails. The error of that step is still shown.
        await step(
          texts.TELESALE_TEAM_MY_LEAVE_CHAT_LOADING_TEXT,
          texts.TELESALE_TEAM_MY_LEAVE_CHAT_ERROR_TEXT,
          () => {
            const leaveId = chat.CorvexCore.authenticatedUser?.userId ?? 0;
            return chat.CorvexCore.leaveGroup({ groupId: Number(team.chatid), leaveId });
          },
        ).finally(onRefreshData);
      }),
    );
  };

  const onRemoveMemberButtonPressed = (team: Team, { uid, fullname }: TeamMember) => {
    const chat = getConnectedChat();
    if (!chat) return;
    const question = texts.TELESALE_TEAM_MY_LEAVE_TEAM_CONFIRMATION_PART_1_TEXT;
    confirm(`${question} '${fullname}' ${texts.TELESALE_TEAM_MY_LEAVE_TEAM_CONFIRMATION_PART_2_TEXT}`, () =>
      run(async () => {
        // Checking the team's id matters: if no team or another one is found, the missing member
        // does not count as removed. With the same team, the member's `uid` must be gone from the
        // list.
        await step(
          texts.TELESALE_TEAM_MY_REMOVE_MEMBER_LOADING_TEXT,
          texts.TELESALE_TEAM_MY_REMOVE_MEMBER_ERROR_TEXT,
          () =>
            changeTeam(
              token,
              removeTeamMember(token, team.id, uid),
              (ownTeam) => ownTeam?.id === team.id && !ownTeam.members.some((member) => member.uid === uid),
            ),
        );
        await step(
          texts.TELESALE_TEAM_MY_KICK_CHAT_LOADING_TEXT,
          texts.TELESALE_TEAM_MY_KICK_CHAT_ERROR_TEXT,
          async () => {
            // The chat has its own user ids, so the member is looked up first: uid 1002 becomes
            // "u1002", for which the test's chat returns the id 9 to take out of the group.
            const corVexUserIds = [`${DomainConstants.CORVEX_CXUSERID_PREFIX_TELESALE}${uid}`];
            const { list } = await chat.CorvexCore.getUsersInformation({ corVexUserIds });
            const leaveId = list[0]?.userId ?? 0;
            await chat.CorvexCore.leaveGroup({ groupId: Number(team.chatid), leaveId });
          },
        ).finally(onRefreshData);
      }),
    );
  };

  // Needs no chat connection, as no step changes the chat group. The reload follows only if the
  // deletion succeeded.
  const onDeleteTeamButtonPressed = (team: Team) =>
    confirm(texts.TELESALE_TEAM_MY_DELETE_TEAM_CONFIRMATION_TEXT, () =>
      run(async () => {
        await step(
          texts.TELESALE_TEAM_MY_DELETE_TEAM_LOADING_TEXT,
          texts.TELESALE_TEAM_MY_DELETE_TEAM_ERROR_TEXT,
          () => changeTeam(token, deleteTeam(token, team.id), (ownTeam) => !ownTeam),
        );
        onRefreshData();
      }),
    );

  const onChatButtonPressed = ({ chatid }: Team) => {
    const chat = getConnectedChat();
    if (!chat) return;
    const { CHAT_TYPE_GROUP } = chat.CorvexCore.chatConstants;
    // A team without a chat id has no group to open, so the agent gets the general error.
    if (chatid) chat.startChat({ chatType: CHAT_TYPE_GROUP, chatId: chatid });
    else showError(texts.ALERT_MESSAGE_ERROR_GENERAL_TEXT);
  };

  return {
    onTeamAvatarButtonPressed,
    onTeamNameShouldChange,
    onLeaveButtonPressed,
    onRemoveMemberButtonPressed,
    onDeleteTeamButtonPressed,
    onChatButtonPressed,
  };
}
