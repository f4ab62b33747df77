/*
 * Ties every delegate name to the type of its result and builds the initial set of delegate
 * functions. `createDelegates` fills that set with functions that only log, so the core can report
 * results before the application has set anything. `CorvexCoreBase` creates the set with its
 * logger, and its `callDelegate` looks the function up by name at the moment of each call. A
 * function that the application puts into the set therefore takes effect from the next result or
 * event on.
 */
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
  CompleteList,
  CorvexAuthenticatedUser,
  CorvexError,
  CorvexNotificationInfo,
  CorvexUserInfo,
  StickerPacket,
} from "./records/users";

/** The result of operations and events without data. */
type NoResult = null;
/**
 * Unlike `NoResult`, this stands for an object without usable properties, so on success the
 * delegate receives an object and not null.
 */
type EmptyRecord = Record<string, never>;

/** The result that each delegate receives if there is no error. */
export interface DelegateResults {
  onConnectReturn: CorvexAuthenticatedUser;
  onReconnectReturn: CorvexAuthenticatedUser;
  /**
   * With `NoResult` the result is null on success as well, so a listener can tell the outcome only
   * from `error`.
   */
  onDisconnectReturn: NoResult;
  onDisconnected: NoResult;
  onAutoReconnectStart: NoResult;
  onAutoReconnected: CorvexAuthenticatedUser;
  onAutoReconnectedStop: NoResult;

  onStartFreeCallReturn: NoResult;
  onStopFreeCallReturn: NoResult;
  onAnswerFreeCallReturn: NoResult;
  onRejectFreeCallReturn: NoResult;
  onNotAnswerFreeCallReturn: NoResult;
  /** An incoming call. The delegate receives an error if the microphone or camera cannot be opened for it. */
  onFreeCallStart: CorvexFreeCallStart;
  onFreeCallStatusChanged: CorvexCallStatusChange;
  onFreeCallStatusChangedByMe: CorvexCallStatusChange;

  onStartCalloutReturn: NoResult;
  onStopCalloutReturn: NoResult;
  onCalloutStatusChanged: CorvexCallStatusChange;
  onAnswerCallinReturn: NoResult;
  onRejectCallinReturn: NoResult;
  onNotAnsweredCallinReturn: NoResult;
  onStopCallinReturn: NoResult;
  /** An incoming paid call. The delegate receives an error if the microphone cannot be opened for it. */
  onCallinStart: CorvexCallinStart;
  onCallinStatusChanged: CorvexCallStatusChange;
  onCallinStatusChangedByMe: CorvexCallStatusChange;
  onPaidCallLogReturn: PaidCallLog;
  onGetPaidCallLogsReturn: CompleteList<PaidCallLog>;

  onToggleAudioStateReturn: { audioState: number };
  onToggleVideoStateReturn: { videoState: number };
  onSwitchCameraTypeReturn: { cameraType: string };
  onLocalStreamArrived: { stream: MediaStream };
  onRemoteStreamArrived: { stream: MediaStream };

  onGetModifiedConversationsReturn: ChatConversationPage;
  onDeleteConversationReturn: { chatType: number; chatId: number };
  onGetUnreadMessagesReturn: ChatMessagePage;
  onGetModifiedMessagesReturn: ChatMessagePage;
  onGetModifiedFilesReturn: CompleteList<ChatMessage>;
  /**
   * Receives the outcome of the user's own `newMessage`, including its errors, while
   * `onHasNewMessage` receives messages that arrive from others.
   */
  onNewMessageReturn: ChatMessage;
  onHasNewMessage: ChatMessage;
  /** A message that the user has sent from another device. */
  onMessageFromMe: ChatMessage;
  onChangeMessageStatusReturn: NoResult;
  onMessageStatusChanged: ChatMessageStatusChange;
  onMessageDeleted: NoResult;
  onSendTypingReturn: NoResult;
  onTyping: ChatTypingNotice;

  onGetUsersInformationReturn: CompleteList<CorvexUserInfo>;
  onGroupCreateReturn: CreatedGroup;
  onGroupInviteReturn: InvitedToGroup;
  onGroupLeaveReturn: LeftGroup;
  onGroupRenameReturn: RenamedGroup;
  onGroupAdminChangeReturn: ChangedGroupAdmin;
  onGroupJoinPublicReturn: JoinedGroup;
  onGroupGetDetailsReturn: ChatGroupDetails;
  onGroupGetListReturn: CompleteList<ChatGroupListItem>;
  /**
   * The group events carry a `ChatMessage`, whereas the group operations above have result types
   * of their own.
   */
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
  onGetStickersListReturn: CompleteList<StickerPacket>;
}

/** Functions that receive results and events. The application can replace them at any time. */
type CorvexDelegates = {
  /**
   * The type does not link the two parameters: an operation without data succeeds with `(null,
   * null)`, so a null result does not prove a failure.
   */
  [Name in DelegateName]: (error: CorvexError | null, result: DelegateResults[Name] | null) => void;
};

/**
 * `Name` is inferred from the first argument and fixes the type of the result. For
 * "onToggleAudioStateReturn", for example, only `{ audioState: number }` or null compiles.
 */
export type CallDelegate = <Name extends DelegateName>(
  name: Name,
  error: CorvexError | null,
  result: DelegateResults[Name] | null,
) => void;

/**
 * The keys come from the values of `delegateConstants`, not from its property names.
 * `Object.fromEntries` loses the literal names, so the cast is needed and the compiler does not
 * check that the set is complete. An event without a listener shows up only as a DEBUG entry.
 */
export const createDelegates = (logger: Logger) =>
  Object.fromEntries(
    Object.values(delegateConstants).map((name) => [
      name,
      (error: unknown, result: unknown) =>
        logger.log("DEBUG", { message: `Please implement method ${name}`, payload: { error, result } }),
    ]),
  ) as CorvexDelegates;
