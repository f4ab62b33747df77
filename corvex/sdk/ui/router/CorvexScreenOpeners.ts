import { Keyboard } from "react-native";
import type { CorvexCore } from "../../core/CorvexCore";
import { callConstants } from "../../core/constants/callConstants";
import { chatConstants } from "../../core/constants/chatConstants";
import type { CallHooks } from "../hostHooks";
import { CorvexScreenRouter } from "./CorvexScreenRouter";
import type { CallButtons, Opening, ScreenProps, VoiceCallData } from "./screenOptions";

type CallData<Needed extends keyof VoiceCallData> = {
  callData: Pick<VoiceCallData, Needed> & { fullname?: string };
  onCallEnded?: () => void;
};

const { CHAT_TYPE_USER, CHAT_TYPE_GROUP } = chatConstants;

/** Opens the SDK's screens, each with what leads on from it. */
export abstract class CorvexScreenOpeners extends CorvexScreenRouter {
  abstract readonly CorvexCore: CorvexCore;
  abstract readonly Call: CallHooks;

  readonly startChat = (
    chat: Opening<"ChatComponent", keyof CallButtons | "onChatTargetPressed" | "onSenderPressed">,
  ): void =>
    this.navigate("ChatComponent", (close) => ({
      onChatTargetPressed: ({ chatType, chatId }) => {
        if (chatType === CHAT_TYPE_USER) this.showUser({ userId: chatId });
        if (chatType === CHAT_TYPE_GROUP) this.showGroup({ groupId: chatId });
      },
      onSenderPressed: this.showUser,
      onVoiceCallButtonPressed: (callData) => {
        Keyboard.dismiss();
        this.startAudioCall({ callData });
      },
      onVideoCallButtonPressed: (callData) => {
        Keyboard.dismiss();
        this.startVideoCall({ callData });
      },
      ...stacked(close),
      ...chat,
    }));

  /** Begins a paid call, unless the host refuses it. */
  readonly startCallout = async ({
    callData: { fullname, toPhoneNumber = "", fromPhoneNumber = "" },
    onCallEnded,
  }: CallData<"toPhoneNumber" | "fromPhoneNumber">): Promise<void> => {
    try {
      await this.Call.onBeforeCalloutStart({ toPhoneNumber, fromPhoneNumber });
    } catch {
      return;
    }
    const callType = callConstants.CALL_TYPE_CALLOUT;
    this.openVoiceCall({ fullname, toPhoneNumber, fromPhoneNumber, callType, isCaller: true }, onCallEnded);
  };

  readonly startAudioCall = ({
    callData: { fullname, toUserId },
    onCallEnded,
  }: CallData<"toUserId">): void => {
    const callType = callConstants.CALL_TYPE_FREE_CALL;
    this.openVoiceCall({ fullname, toUserId, callType, isCaller: true }, onCallEnded);
  };

  readonly startVideoCall = ({ callData: { fullname, toUserId }, onCallEnded }: CallData<"toUserId">): void =>
    this.openVideoCall({ fullname, toUserId, isCaller: true }, onCallEnded);

  readonly showActionsSheet = (sheet: Opening<"ActionsSheetComponent">): void =>
    this.navigate("ActionsSheetComponent", (close) => ({ ...stacked(close), ...sheet }));

  readonly showNumberPad = (pad: Opening<"NumberPadComponent"> = {}): void =>
    this.navigate("NumberPadComponent", (close) => ({ ...stacked(close), ...pad }));

  readonly showCallLogs = (logs: Opening<"CallLogsComponent", "onCallLogItemPressed"> = {}): void =>
    this.navigate("CallLogsComponent", (close) => ({
      onCallLogItemPressed: ({ phoneNumber }) =>
        void this.startCallout({ callData: { toPhoneNumber: phoneNumber, fromPhoneNumber: "" } }),
      ...stacked(close),
      ...logs,
    }));

  readonly showConversations = (
    list: Opening<"ConversationsComponent", "onConversationPressed" | "onNewChat"> = {},
  ): void =>
    this.navigate("ConversationsComponent", (close) => ({
      ...this.conversationLinks,
      ...stacked(close),
      ...list,
    }));

  readonly showUser = (
    user: Opening<"UserComponent", keyof CallButtons | "onStartChatButtonPressed">,
  ): void =>
    this.navigate("UserComponent", (close) => ({
      onStartChatButtonPressed: ({ userId }) => this.startChat({ chatType: CHAT_TYPE_USER, chatId: userId }),
      onVoiceCallButtonPressed: (callData) => this.startAudioCall({ callData }),
      onVideoCallButtonPressed: (callData) => this.startVideoCall({ callData }),
      ...stacked(close),
      ...user,
    }));

  readonly showGroup = (group: Opening<"GroupComponent", "onMemberPressed">): void =>
    this.navigate("GroupComponent", (close) => ({
      onMemberPressed: ({ member: { userId } }) => {
        if (userId !== this.CorvexCore.authenticatedUser?.userId) this.showUser({ userId });
      },
      ...stacked(close),
      ...group,
    }));

  readonly showSelectMembers = (picker: Opening<"SelectMembersComponent">): void =>
    this.navigate("SelectMembersComponent", (close) => ({ ...stacked(close), ...picker }));

  readonly showSelectMember = (picker: Opening<"SelectMemberComponent">): void =>
    this.navigate("SelectMemberComponent", (close) => ({ ...stacked(close), ...picker }));

  readonly showGroupInputName = (prompt: Opening<"GroupInputNameComponent">): void =>
    this.navigate("GroupInputNameComponent", (close) => ({ ...stacked(close), ...prompt }));

  readonly showImageGallery = (gallery: Opening<"ImageGalleryComponent">): void =>
    this.navigate("ImageGalleryComponent", (close) => ({ ...stacked(close), ...gallery }));

  readonly showLocationMap = (map: Opening<"LocationMapComponent">): void =>
    this.navigate("LocationMapComponent", (close) => ({ ...stacked(close), ...map }));

  readonly showSelectLocation = (picker: Opening<"SelectLocationComponent">): void =>
    this.navigate("SelectLocationComponent", (close) => ({ ...stacked(close), ...picker }));

  readonly showSketchDrawing = (canvas: Opening<"SketchDrawingComponent">): void =>
    this.navigate("SketchDrawingComponent", (close) => ({ ...stacked(close), ...canvas }));

  readonly showStickersList = (store: Opening<"StickerListComponent"> = {}): void =>
    this.navigate("StickerListComponent", (close) => ({ ...stacked(close), ...store }));

  readonly showStickerDetails = (pack: Opening<"StickerDetailsComponent">): void =>
    this.navigate("StickerDetailsComponent", (close) => ({ ...stacked(close), ...pack }));

  readonly showSelectPhoneNumber = (chooser: Opening<"SelectPhoneNumberComponent">): void =>
    this.navigate("SelectPhoneNumberComponent", (close) => ({ ...stacked(close), ...chooser }));

  /** What the list of conversations leads to, also where the host embeds it. */
  protected readonly conversationLinks: Pick<
    ScreenProps<"ConversationsComponent">,
    "onConversationPressed" | "onNewChat"
  > = {
    onConversationPressed: ({ conversation: { chatType, chatId } }) => this.startChat({ chatType, chatId }),
    onNewChat: (chat) => this.startChat(chat),
  };

  protected openVoiceCall(callData: VoiceCallData, onCallEnded?: () => void): void {
    this.navigate("VoiceCallComponent", (close) => ({
      ...stacked(close),
      callData,
      onCallEnded: onCallEnded ?? close,
    }));
  }

  protected openVideoCall(
    callData: ScreenProps<"VideoCallComponent">["callData"],
    onCallEnded?: () => void,
  ): void {
    this.navigate("VideoCallComponent", (close) => ({
      ...stacked(close),
      callData,
      onCallEnded: onCallEnded ?? close,
    }));
  }
}

const stacked = (close: () => void) => ({ withBackButtonHandler: true, onBackButtonPressed: close });
