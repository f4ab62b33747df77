import type { StatusBarProps, StyleProp, ViewStyle } from "react-native";
import type { CorvexCallData } from "../../core/records/calls";
import type { ChatLocation, ChatMessage } from "../../core/records/chat";
import type { CorvexUserInfo, StickerPacket } from "../../core/records/users";
import type { ChatKey } from "../model/messages";
import type { ChatTarget } from "../model/People";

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

interface CallButtons {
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
  members?: readonly CorvexUserInfo[];
  ignoreMembers?: readonly number[];
  onSelectDone: (selection: { selected: CorvexUserInfo }) => void;
}

/** What each screen shows and answers, besides `ScreenOptions`. */
interface ScreenData {
  ActionsSheetComponent: ActionsSheetOptions;
  ConversationsComponent: object;
  ChatComponent: ChatKey;
  NumberPadComponent: object;
  VoiceCallComponent: { callData: VoiceCallData; onCallEnded: () => void };
  VideoCallComponent: { callData: VideoCallData; onCallEnded: () => void };
  CallLogsComponent: object;
  UserComponent: { userId: number };
  GroupComponent: { groupId: number };
  SelectMembersComponent: SelectMembersOptions;
  SelectMemberComponent: SelectMemberOptions;
  GroupInputNameComponent: { headerTitle?: string; onInputDone: (input: { groupName: string }) => void };
  ImageGalleryComponent: { imageFiles: readonly ChatMessage[]; initialIndex: number };
  LocationMapComponent: { location: ChatLocation };
  /** The callback answers whether the place is taken; otherwise the user keeps what he has typed. */
  SelectLocationComponent: { onSelectDone: (selection: { location: ChatLocation }) => boolean };
  /** The callback answers false if the drawing is not taken: the user keeps it. */
  SketchDrawingComponent: { onImageBase64StringGenerated: (picture: string) => boolean | undefined };
  StickerListComponent: object;
  StickerDetailsComponent: { sticker: StickerPacket };
  SelectPhoneNumberComponent: {
    phoneNumbers?: readonly string[];
    onSelectDone: (selection: { phoneNumber: string }) => void;
  };
}

export type ScreenName = keyof ScreenData;

/** By what some screens lead on to others. */
export interface ScreenLinks {
  ConversationsComponent: {
    onConversationPressed: (pressed: { conversation: ChatKey }) => void;
    onNewChat: (chat: ChatKey) => void;
  };
  ChatComponent: CallButtons & {
    onChatTargetPressed: (pressed: ChatKey & { chatTarget: ChatTarget }) => void;
    onSenderPressed: (sender: { userId: number }) => void;
  };
  CallLogsComponent: { onCallLogItemPressed: (log: { phoneNumber: string }) => void };
  UserComponent: CallButtons & { onStartChatButtonPressed: (user: { userId: number }) => void };
  GroupComponent: { onMemberPressed: (pressed: { member: { userId: number } }) => void };
}

/** Screens that end with a choice. */
type ChoiceScreen =
  | "SelectMembersComponent"
  | "SelectMemberComponent"
  | "GroupInputNameComponent"
  | "SketchDrawingComponent"
  | "SelectPhoneNumberComponent";

interface ChoiceEnd {
  /** Closes the screen after the choice. */
  onDoneClose: () => void;
}

type LinksOf<Name extends ScreenName> = Name extends keyof ScreenLinks
  ? ScreenLinks[Name]
  : Name extends ChoiceScreen
    ? ChoiceEnd
    : object;

/** The properties of a screen's component. */
export type ScreenProps<Name extends ScreenName> = ScreenOptions & ScreenData[Name] & LinksOf<Name>;

/** What a caller gives an opener. Without links of its own, the screen leads to others of the SDK. */
export type Opening<Name extends ScreenName> = FrameOptions &
  Partial<Pick<ScreenOptions, "onBackButtonPressed">> &
  ScreenData[Name] &
  Partial<LinksOf<Name>>;
