import type { Logger } from "kit/sdk/Logger";
import { type DelegateName, delegateConstants } from "./constants/delegateConstants";
import type {
  CorvexCallinStart,
  CorvexCallStatusChange,
  CorvexFreeCallStart,
  PaidCallLog,
} from "./records/calls";
import type {
  ChatConversationPage,
  ChatMessage,
  ChatMessagePage,
  ChatMessageStatusChange,
  ChatTypingNotice,
} from "./records/chat";
import type {
  ChangedGroupAdmin,
  ChatGroupListItem,
  CreatedGroup,
  InvitedToGroup,
  JoinedGroup,
  LeftGroup,
  RenamedGroup,
} from "./records/groups";
import type {
  ChatGroupDetails,
  CorvexAuthenticatedUser,
  CorvexError,
  CorvexNotificationInfo,
  CorvexUserInfo,
  StickerPacket,
  WholeList,
} from "./records/users";

/** What an operation succeeds with that has nothing to tell. */
type Nothing = null;
type EmptyRecord = Record<string, never>;

/** What each delegate is called with when there is no error. */
export interface DelegateResults {
  onConnectReturn: CorvexAuthenticatedUser;
  onReconnectReturn: CorvexAuthenticatedUser;
  onDisconnectReturn: Nothing;
  onDisconnected: Nothing;
  onAutoReconnectStart: Nothing;
  onAutoReconnected: CorvexAuthenticatedUser;
  onAutoReconnectedStop: Nothing;

  onStartFreeCallReturn: Nothing;
  onStopFreeCallReturn: Nothing;
  onAnswerFreeCallReturn: Nothing;
  onRejectFreeCallReturn: Nothing;
  onNotAnswerFreeCallReturn: Nothing;
  /** Has an error when a call came in but the microphone or camera could not be opened. */
  onFreeCallStart: CorvexFreeCallStart;
  onFreeCallStatusChanged: CorvexCallStatusChange;
  onFreeCallStatusChangedByMe: CorvexCallStatusChange;

  onStartCalloutReturn: Nothing;
  onStopCalloutReturn: Nothing;
  onCalloutStatusChanged: CorvexCallStatusChange;
  onAnswerCallinReturn: Nothing;
  onRejectCallinReturn: Nothing;
  onNotAnsweredCallinReturn: Nothing;
  onStopCallinReturn: Nothing;
  /** Has an error when a call came in but the microphone could not be opened. */
  onCallinStart: CorvexCallinStart;
  onCallinStatusChanged: CorvexCallStatusChange;
  onCallinStatusChangedByMe: CorvexCallStatusChange;
  onPaidCallLogReturn: PaidCallLog;
  onGetPaidCallLogsReturn: WholeList<PaidCallLog>;

  onToggleAudioStateReturn: { audioState: number };
  onToggleVideoStateReturn: { videoState: number };
  onSwitchCameraTypeReturn: { cameraType: string };
  onLocalStreamArrived: { stream: MediaStream };
  onRemoteStreamArrived: { stream: MediaStream };

  onGetModifiedConversationsReturn: ChatConversationPage;
  onDeleteConversationReturn: { chatType: number; chatId: number };
  onGetUnreadMessagesReturn: ChatMessagePage;
  onGetModifiedMessagesReturn: ChatMessagePage;
  onGetModifiedFilesReturn: WholeList<ChatMessage>;
  onNewMessageReturn: ChatMessage;
  onHasNewMessage: ChatMessage;
  /** A message that I have sent from another device. */
  onMessageFromMe: ChatMessage;
  onChangeMessageStatusReturn: Nothing;
  onMessageStatusChanged: ChatMessageStatusChange;
  onMessageDeleted: Nothing;
  onSendTypingReturn: Nothing;
  onTyping: ChatTypingNotice;

  onGetUsersInformationReturn: WholeList<CorvexUserInfo>;
  onGroupCreateReturn: CreatedGroup;
  onGroupInviteReturn: InvitedToGroup;
  onGroupLeaveReturn: LeftGroup;
  onGroupRenameReturn: RenamedGroup;
  onGroupAdminChangeReturn: ChangedGroupAdmin;
  onGroupJoinPublicReturn: JoinedGroup;
  onGroupGetDetailsReturn: ChatGroupDetails;
  onGroupGetListReturn: WholeList<ChatGroupListItem>;
  onGroupCreated: ChatMessage;
  onGroupInvited: ChatMessage;
  onGroupLeft: ChatMessage;
  onGroupRenamed: ChatMessage;
  onGroupAdminChanged: ChatMessage;
  onGroupPublicJoined: ChatMessage;

  onApplicationChangeStateReturn: EmptyRecord;
  onNotificationRegisterDeviceReturn: EmptyRecord;
  onNotificationUnregisterDeviceReturn: EmptyRecord;
  onNotificationParseReturn: CorvexNotificationInfo;
  onGetStickersListReturn: WholeList<StickerPacket>;
}

/** Functions that hear of answers and events. Users of the core put their own into their places at any time. */
type CorvexDelegates = {
  [Name in DelegateName]: (error: CorvexError | null, result: DelegateResults[Name] | null) => void;
};

export type CallDelegate = <Name extends DelegateName>(
  name: Name,
  error: CorvexError | null,
  result: DelegateResults[Name] | null,
) => void;

export const createDelegates = (logger: Logger) =>
  Object.fromEntries(
    Object.values(delegateConstants).map((name) => [
      name,
      (error: unknown, result: unknown) =>
        logger.log("DEBUG", { message: `Please implement method ${name}`, payload: { error, result } }),
    ]),
  ) as CorvexDelegates;
