import type { StatusBarProps, StyleProp, ViewStyle } from "react-native";
import type { CorvexCallData } from "../../core/records/calls";
import type { ChatConversation, ChatLocation, ChatMessage } from "../../core/records/chat";
import type { CorvexUserInfo, StickerPacket } from "../../core/records/users";
import type { ChatKey } from "../model/messages";

/** How a screen is framed; what is left out follows the SDK's default layout. */
export interface FrameOptions {
  withStatusbar?: boolean;
  withHeader?: boolean;
  screenStyle?: StyleProp<ViewStyle>;
  statusbarStyle?: StatusBarProps;
}

/** What every screen gets from whoever opens it. */
export interface ScreenOptions extends FrameOptions {
  /** The screen takes the hardware's back button; an embedded screen leaves it to its host. */
  withBackButtonHandler: boolean;
  /** Closes the screen. */
  onBackButtonPressed: () => void;
}

interface CallTarget {
  toUserId: number;
  fullname: string;
}

export interface CallButtons {
  onVoiceCallButtonPressed: (target: CallTarget) => void;
  onVideoCallButtonPressed: (target: CallTarget) => void;
}

export interface VideoCallData {
  /** The other party, whichever side called. */
  fullname?: string;
  toUserId?: number;
  isCaller: boolean;
  /** The core's record of a call that has come in. */
  call?: CorvexCallData;
}

export interface VoiceCallData extends VideoCallData {
  toPhoneNumber?: string;
  fromPhoneNumber?: string;
  /** A CALL_TYPE_ value of `callConstants`. */
  callType: string;
}

interface ActionsSheetOptions {
  title: string;
  options: readonly string[];
  /** Hears the option's position. */
  onOptionSelected: (index: number) => void;
}

interface SelectMembersOptions {
  headerTitle: string;
  /** Whom not to offer. */
  ignoreMembers?: readonly number[];
  onSelectDone: (selection: { selected: CorvexUserInfo[] }) => void;
}

interface SelectMemberOptions {
  headerTitle: string;
  members: readonly CorvexUserInfo[];
  ignoreMembers?: readonly number[];
  onSelectDone: (selection: { selected: CorvexUserInfo }) => void;
}

/** What each screen shows and reports, besides `ScreenOptions`. */
export interface ScreenData {
  ActionsSheetComponent: ActionsSheetOptions;
  ConversationsComponent: {
    onConversationPressed: (pressed: { conversation: Pick<ChatConversation, "chatType" | "chatId"> }) => void;
    onNewChat: (chat: ChatKey) => void;
  };
  ChatComponent: ChatKey &
    CallButtons & {
      onChatTargetPressed: (chat: ChatKey) => void;
      onSenderPressed: (sender: { userId: number }) => void;
    };
  NumberPadComponent: object;
  VoiceCallComponent: { callData: VoiceCallData; onCallEnded: () => void };
  VideoCallComponent: { callData: VideoCallData; onCallEnded: () => void };
  CallLogsComponent: { onCallLogItemPressed: (log: { phoneNumber: string }) => void };
  UserComponent: CallButtons & {
    userId: number;
    onStartChatButtonPressed: (user: { userId: number }) => void;
  };
  GroupComponent: { groupId: number; onMemberPressed: (pressed: { member: { userId: number } }) => void };
  SelectMembersComponent: SelectMembersOptions;
  SelectMemberComponent: SelectMemberOptions;
  GroupInputNameComponent: { headerTitle?: string; onInputDone: (input: { groupName: string }) => void };
  ImageGalleryComponent: { imageFiles: readonly ChatMessage[]; initialIndex: number };
  LocationMapComponent: { location: ChatLocation };
  SelectLocationComponent: { onSelectDone: (selection: { location: ChatLocation }) => void };
  /** The callback answers whether the drawing is taken; otherwise the user keeps it. */
  SketchDrawingComponent: { onImageBase64StringGenerated: (picture: string) => boolean };
  StickerListComponent: object;
  StickerDetailsComponent: { sticker: StickerPacket };
  SelectPhoneNumberComponent: {
    phoneNumbers: readonly string[];
    onSelectDone: (selection: { phoneNumber: string }) => void;
  };
}

export type ScreenName = keyof ScreenData;

/** The properties of a screen's component. */
export type ScreenProps<Name extends ScreenName> = ScreenOptions & ScreenData[Name];

/** What a caller gives an opener: callbacks that the SDK knows how to fill in may be left out. */
export type Opening<Name extends ScreenName, Filled extends keyof ScreenData[Name] = never> = FrameOptions & {
  onBackButtonPressed?: () => void;
} & Omit<ScreenData[Name], Filled> &
  Partial<Pick<ScreenData[Name], Filled>>;
