import type { DelegateResults } from "../core/CorvexDelegates";
import { createNameTable } from "../core/constants/createNameTable";
import type { DelegateName } from "../core/constants/delegateConstants";
import type { CorvexError } from "../core/records/users";

interface EventPayload<Result = unknown> {
  error: CorvexError | null;
  result: Result | null;
}

/** The delegate functions of the core, each with the event that is emitted when the core calls the function. */
export const bridgedEvents = {
  onConnectReturn: "EVENT_NAME_CONNECT_RETURN",
  onAutoReconnectStart: "EVENT_NAME_ON_AUTO_RECONNECT_START",
  onAutoReconnectedStop: "EVENT_NAME_ON_AUTO_RECONNECT_STOP",
  onAutoReconnected: "EVENT_NAME_ON_AUTO_RECONNECTED",
  onReconnectReturn: "EVENT_NAME_ON_RECONNECT_RETURN",
  onDisconnected: "EVENT_NAME_ON_DISCONNECTED",
  onDisconnectReturn: "EVENT_NAME_ON_DISCONNECT_RETURN",
  onCallinStatusChanged: "EVENT_NAME_CALLIN_STATUS_CHANGED",
  onCallinStatusChangedByMe: "EVENT_NAME_CALLIN_STATUS_CHANGED_BY_ME",
  onCalloutStatusChanged: "EVENT_NAME_CALLOUT_STATUS_CHANGED",
  onStartCalloutReturn: "EVENT_NAME_CALLOUT_START_RETURN",
  onFreeCallStatusChanged: "EVENT_NAME_FREE_CALL_STATUS_CHANGED",
  onFreeCallStatusChangedByMe: "EVENT_NAME_FREE_CALL_STATUS_CHANGED_BY_ME",
  onLocalStreamArrived: "EVENT_NAME_LOCAL_STREAM_ARRIVED",
  onRemoteStreamArrived: "EVENT_NAME_REMOTE_STREAM_ARRIVED",
  onSwitchCameraTypeReturn: "EVENT_NAME_SWITCH_CAMERA_TYPE_RETURN",
  onPaidCallLogReturn: "EVENT_NAME_PAID_CALL_LOG_RETURN",
  onTyping: "EVENT_NAME_ON_TYPING",
  onMessageStatusChanged: "EVENT_NAME_ON_MESSAGE_STATUS_CHANGED",
  onHasNewMessage: "EVENT_NAME_ON_NEW_MESSAGE",
  onMessageFromMe: "EVENT_NAME_ON_MESSAGE_FROM_ME",
  onNewMessageReturn: "EVENT_NAME_ON_NEW_MESSAGE_RETURN",
  onGroupCreated: "EVENT_NAME_ON_GROUP_CREATED",
  onGroupInvited: "EVENT_NAME_ON_GROUP_INVITED",
  onGroupLeft: "EVENT_NAME_ON_GROUP_LEFT",
  onGroupRenamed: "EVENT_NAME_ON_GROUP_RENAMED",
  onGroupAdminChanged: "EVENT_NAME_ON_GROUP_ADMIN_CHANGED",
  onGroupPublicJoined: "EVENT_NAME_ON_GROUP_PUBLIC_JOINED",
} as const satisfies Partial<Record<DelegateName, string>>;

export type BridgedDelegate = keyof typeof bridgedEvents;

/** Events that components of the SDK emit for each other. */
interface ScreenEvents {
  /** The user drags the list of messages. */
  EVENT_NAME_ON_MESSAGE_LIST_SCROLL_START: EventPayload<null>;
  /**
   * The user has opened the details of a message. The result is the key of the message. All other messages hide their
   * details.
   */
  EVENT_NAME_ON_MESSAGE_DETAILS_SHOWED: EventPayload<string>;
  /**
   * Emitted before a player or the voice recorder starts, or a picture or map opens. The result identifies the message
   * or the recorder. All other players pause.
   */
  EVENT_NAME_ON_MESSAGE_MEDIA_PLAYED: EventPayload<string>;
  EVENT_NAME_ON_STICKER_PACKET_DOWNLOAD_STATUS_CHANGED: EventPayload<{ catId: number; downloaded: boolean }>;
}

export type CorvexEvents = {
  [Delegate in BridgedDelegate as (typeof bridgedEvents)[Delegate]]: EventPayload<DelegateResults[Delegate]>;
} & ScreenEvents;

export type CorvexEventName = keyof CorvexEvents;

export const CorvexEventNames = createNameTable<CorvexEventName>(
  ...Object.values(bridgedEvents),
  "EVENT_NAME_ON_MESSAGE_LIST_SCROLL_START",
  "EVENT_NAME_ON_MESSAGE_DETAILS_SHOWED",
  "EVENT_NAME_ON_MESSAGE_MEDIA_PLAYED",
  "EVENT_NAME_ON_STICKER_PACKET_DOWNLOAD_STATUS_CHANGED",
);

/** Without an error, these events mean that the core has connected or reconnected: loaded data may be outdated. */
export const reloadEvents = [
  "EVENT_NAME_CONNECT_RETURN",
  "EVENT_NAME_ON_AUTO_RECONNECTED",
  "EVENT_NAME_ON_RECONNECT_RETURN",
] as const satisfies CorvexEventName[];

/** Events whose result is a message of a chat: received, sent by the user, or about a change of a group. */
export const messageEvents = [
  "EVENT_NAME_ON_NEW_MESSAGE",
  "EVENT_NAME_ON_MESSAGE_FROM_ME",
  "EVENT_NAME_ON_NEW_MESSAGE_RETURN",
  "EVENT_NAME_ON_GROUP_CREATED",
  "EVENT_NAME_ON_GROUP_INVITED",
  "EVENT_NAME_ON_GROUP_LEFT",
  "EVENT_NAME_ON_GROUP_RENAMED",
  "EVENT_NAME_ON_GROUP_ADMIN_CHANGED",
  "EVENT_NAME_ON_GROUP_PUBLIC_JOINED",
] as const satisfies CorvexEventName[];
