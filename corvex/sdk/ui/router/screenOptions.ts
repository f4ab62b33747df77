import type { StatusBarProps, StyleProp, ViewStyle } from "react-native";
import type { CorvexCallData } from "../../core/records/calls";
import type { ChatLocation, ChatMessage } from "../../core/records/chat";
import type { CorvexUserInfo, StickerPacket } from "../../core/records/users";
import type { ChatKey } from "../model/messages";
import type { ChatTarget } from "../model/People";

/** The frame of a screen. Options that are left out are taken from the SDK's `defaultLayout`. */
export interface FrameOptions {
  withStatusbar?: boolean;
  withHeader?: boolean;
  screenStyle?: StyleProp<ViewStyle>;
  statusbarStyle?: StatusBarProps;
}

/** The options that all screens have in common. */
export interface ScreenOptions extends FrameOptions {
  /**
   * Whether the screen handles the hardware back button. false for embedded screens: the host application handles it.
   */
  withBackButtonHandler: boolean;
  /** Closes the screen. */
  onBackButtonPressed: () => void;
}

interface CallTarget {
  toUserId: number;
  fullname: string;
}

interface CallCallbacks {
  onVoiceCallButtonPressed: (target: CallTarget) => void;
  onVideoCallButtonPressed: (target: CallTarget) => void;
}

export interface VideoCallData {
  /** The name of the other party, for incoming and outgoing calls. */
  fullname?: string;
  toUserId?: number;
  isCaller: boolean;
  /** The core's data of an incoming call. */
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
  onOptionSelected: (index: number) => void;
}

interface SelectMembersOptions {
  headerTitle: string;
  /** Ids of users that are left out of the list. */
  ignoreMembers?: readonly number[];
  onSelectDone: (selection: { selected: CorvexUserInfo[] }) => void;
}

interface SelectMemberOptions {
  headerTitle: string;
  members?: readonly CorvexUserInfo[];
  ignoreMembers?: readonly number[];
  onSelectDone: (selection: { selected: CorvexUserInfo }) => void;
}

/** The properties of each screen, in addition to `ScreenOptions`. */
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
  /** `onSelectDone` returns whether the location was accepted. If not, the screen stays open. */
  SelectLocationComponent: { onSelectDone: (selection: { location: ChatLocation }) => boolean };
  /** `onImageBase64StringGenerated` returns false if the drawing was not accepted. Then the screen stays open. */
  SketchDrawingComponent: { onImageBase64StringGenerated: (picture: string) => boolean | undefined };
  StickerListComponent: object;
  StickerDetailsComponent: { sticker: StickerPacket };
  SelectPhoneNumberComponent: {
    phoneNumbers?: readonly string[];
    onSelectDone: (selection: { phoneNumber: string }) => void;
  };
}

export type ScreenName = keyof ScreenData;

/** The callbacks with which screens open other screens. */
export interface ScreenLinks {
  ConversationsComponent: {
    onConversationPressed: (pressed: { conversation: ChatKey }) => void;
    onNewChat: (chat: ChatKey) => void;
  };
  ChatComponent: CallCallbacks & {
    onChatTargetPressed: (pressed: ChatKey & { chatTarget: ChatTarget }) => void;
    onSenderPressed: (sender: { userId: number }) => void;
  };
  CallLogsComponent: { onCallLogItemPressed: (log: { phoneNumber: string }) => void };
  UserComponent: CallCallbacks & { onStartChatButtonPressed: (user: { userId: number }) => void };
  GroupComponent: { onMemberPressed: (pressed: { member: { userId: number } }) => void };
}

/** Screens that close after they have returned a selection or an input. */
type ChoiceScreen =
  | "SelectMembersComponent"
  | "SelectMemberComponent"
  | "GroupInputNameComponent"
  | "SketchDrawingComponent"
  | "SelectPhoneNumberComponent";

interface ChoiceCallbacks {
  /** Closes the screen after the result has been returned. */
  onDoneClose: () => void;
}

type LinksOf<Name extends ScreenName> = Name extends keyof ScreenLinks
  ? ScreenLinks[Name]
  : Name extends ChoiceScreen
    ? ChoiceCallbacks
    : object;

/** The properties of a screen's component. */
export type ScreenProps<Name extends ScreenName> = ScreenOptions & ScreenData[Name] & LinksOf<Name>;

/**
 * The options of the functions that open a screen. Callbacks are optional: by default, they open other screens of the
 * SDK or close the screen.
 */
export type OpenOptions<Name extends ScreenName> = FrameOptions &
  Partial<Pick<ScreenOptions, "onBackButtonPressed">> &
  ScreenData[Name] &
  Partial<LinksOf<Name>>;
