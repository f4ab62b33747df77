/*
 * Turns calls from the host application into screens, either pushed onto the router's stack or
 * returned as elements to embed. Both ways merge default options, the links between screens and
 * the caller's options, in that order. The links make one screen open another, for example a
 * user's screen from a chat, unless the caller supplies its own handler. Call screens skip this
 * merge and get their options directly, with closing as the default reaction to the end of a call.
 */
import type { ReactElement } from "react";
import { Keyboard } from "react-native";
import type { CorvexCore } from "../../core/CorvexCore";
import { callConstants } from "../../core/constants/callConstants";
import { chatConstants } from "../../core/constants/chatConstants";
import type { CallHooks } from "../hostHooks";
import { CorvexScreenRouter } from "./CorvexScreenRouter";
import type {
  OpenOptions,
  ScreenLinks,
  ScreenName,
  ScreenProps,
  VideoCallData,
  VoiceCallData,
} from "./screenOptions";

/**
 * `Needed` limits the call data to what each kind of call uses, so a free call cannot be given
 * phone numbers by mistake.
 */
type CallOptions<Needed extends keyof VoiceCallData> = {
  callData: Pick<VoiceCallData, Needed> & { fullname?: string };
  /**
   * Replaces the default, which closes the call screen.
   */
  onCallEnded?: () => void;
};

const { CHAT_TYPE_USER, CHAT_TYPE_GROUP } = chatConstants;
const { CALL_TYPE_CALLOUT, CALL_TYPE_FREE_CALL } = callConstants;

/**
 * Functions that open the SDK's screens on top of the host application's screens (`show…`, `start…`), or render them
 * within one of its screens (`UI…`).
 */
export abstract class CorvexScreenOpeners extends CorvexScreenRouter {
  /**
   * Subclasses supply these two. They are read only when a handler or function runs, since they
   * may not be set yet while this class is being constructed.
   */
  abstract readonly CorvexCore: CorvexCore;
  abstract readonly Call: CallHooks;

  /**
   * An arrow function in a field keeps `this`, so the host application can pass it on as a plain
   * callback. The same holds for the other openers.
   */
  readonly startChat = (chat: OpenOptions<"ChatComponent">) => this.open("ChatComponent", chat);
  readonly showActionsSheet = (sheet: OpenOptions<"ActionsSheetComponent">) =>
    this.open("ActionsSheetComponent", sheet);
  readonly showNumberPad = (pad: OpenOptions<"NumberPadComponent"> = {}) =>
    this.open("NumberPadComponent", pad);
  readonly showCallLogs = (logs: OpenOptions<"CallLogsComponent"> = {}) =>
    this.open("CallLogsComponent", logs);
  readonly showConversations = (list: OpenOptions<"ConversationsComponent"> = {}) =>
    this.open("ConversationsComponent", list);
  readonly showUser = (user: OpenOptions<"UserComponent">) => this.open("UserComponent", user);
  readonly showGroup = (group: OpenOptions<"GroupComponent">) => this.open("GroupComponent", group);
  readonly showSelectMembers = (picker: OpenOptions<"SelectMembersComponent">) =>
    this.open("SelectMembersComponent", picker);
  readonly showSelectMember = (picker: OpenOptions<"SelectMemberComponent">) =>
    this.open("SelectMemberComponent", picker);
  readonly showGroupInputName = (prompt: OpenOptions<"GroupInputNameComponent">) =>
    this.open("GroupInputNameComponent", prompt);
  readonly showImageGallery = (gallery: OpenOptions<"ImageGalleryComponent">) =>
    this.open("ImageGalleryComponent", gallery);
  readonly showLocationMap = (map: OpenOptions<"LocationMapComponent">) =>
    this.open("LocationMapComponent", map);
  readonly showSelectLocation = (picker: OpenOptions<"SelectLocationComponent">) =>
    this.open("SelectLocationComponent", picker);
  readonly showSketchDrawing = (canvas: OpenOptions<"SketchDrawingComponent">) =>
    this.open("SketchDrawingComponent", canvas);
  readonly showStickersList = (store: OpenOptions<"StickerListComponent"> = {}) =>
    this.open("StickerListComponent", store);
  readonly showStickerDetails = (pack: OpenOptions<"StickerDetailsComponent">) =>
    this.open("StickerDetailsComponent", pack);
  readonly showSelectPhoneNumber = (chooser: OpenOptions<"SelectPhoneNumberComponent">) =>
    this.open("SelectPhoneNumberComponent", chooser);

  /**
   * Unlike `startChat`, this returns an element for the host application to render, and leaves the
   * stack unchanged.
   */
  readonly UIChat = (chat: OpenOptions<"ChatComponent">) => this.embed("ChatComponent", chat);
  readonly UIConversations = (list: OpenOptions<"ConversationsComponent"> = {}) =>
    this.embed("ConversationsComponent", list);
  readonly UIUser = (user: OpenOptions<"UserComponent">) => this.embed("UserComponent", user);
  readonly UIGroup = (group: OpenOptions<"GroupComponent">) => this.embed("GroupComponent", group);
  readonly UICallLogs = (logs: OpenOptions<"CallLogsComponent"> = {}) =>
    this.embed("CallLogsComponent", logs);
  readonly UINumberPad = (pad: OpenOptions<"NumberPadComponent"> = {}) =>
    this.embed("NumberPadComponent", pad);

  /** Starts a paid call, unless the host application rejects it in `onBeforeCalloutStart`. */
  readonly startCallout = async ({
    callData: { fullname, toPhoneNumber = "", fromPhoneNumber },
    onCallEnded,
  }: CallOptions<"toPhoneNumber" | "fromPhoneNumber">): Promise<void> => {
    // The hook is asked about the same numbers that are then called.
    const numbers = { toPhoneNumber, fromPhoneNumber };
    try {
      await this.Call.onBeforeCalloutStart(numbers);
    } catch {
      // A rejection is a decision, not an error: the promise resolves, no screen opens, and
      // `onCallEnded` is not called.
      return;
    }
    this.openVoiceCall({ fullname, ...numbers, callType: CALL_TYPE_CALLOUT, isCaller: true }, onCallEnded);
  };

  readonly startAudioCall = ({ callData: { fullname, toUserId }, onCallEnded }: CallOptions<"toUserId">) =>
    this.openVoiceCall({ fullname, toUserId, callType: CALL_TYPE_FREE_CALL, isCaller: true }, onCallEnded);

  readonly startVideoCall = ({ callData: { fullname, toUserId }, onCallEnded }: CallOptions<"toUserId">) =>
    this.openVideoCall({ fullname, toUserId, isCaller: true }, onCallEnded);

  /**
   * `onCallEnded` replaces `close` rather than adding to it. With a custom callback, the end of
   * the call does not close the screen by itself, but the back and done options still do.
   */
  protected openVoiceCall(callData: VoiceCallData, onCallEnded?: () => void): void {
    this.navigate("VoiceCallComponent", (close) => ({
      ...stackedOptions(close),
      callData,
      onCallEnded: onCallEnded ?? close,
    }));
  }

  protected openVideoCall(callData: VideoCallData, onCallEnded?: () => void): void {
    this.navigate("VideoCallComponent", (close) => ({
      ...stackedOptions(close),
      callData,
      onCallEnded: onCallEnded ?? close,
    }));
  }

  /**
   * Left to the subclass, so that this class needs no screen components, only their names and
   * option types.
   */
  protected abstract renderScreen<Name extends ScreenName>(
    screen: Name,
    options: ScreenProps<Name>,
  ): ReactElement;

  /**
   * The handlers look up the openers on `this` when pressed, so a link can lead to any screen,
   * including back to one that is already open.
   */
  private readonly links: ScreenLinks = {
    ConversationsComponent: {
      onConversationPressed: ({ conversation: { chatType, chatId } }) => this.startChat({ chatType, chatId }),
      onNewChat: (chat) => this.startChat(chat),
    },
    ChatComponent: {
      // Chats of other types have no details screen here, so pressing their header does nothing.
      onChatTargetPressed: ({ chatType, chatId }) => {
        if (chatType === CHAT_TYPE_USER) this.showUser({ userId: chatId });
        if (chatType === CHAT_TYPE_GROUP) this.showGroup({ groupId: chatId });
      },
      onSenderPressed: (sender) => this.showUser(sender),
      onVoiceCallButtonPressed: (callData) => {
        // The keyboard may be open from typing in the chat, and would otherwise stay up while the
        // call screen opens.
        Keyboard.dismiss();
        this.startAudioCall({ callData });
      },
      onVideoCallButtonPressed: (callData) => {
        Keyboard.dismiss();
        this.startVideoCall({ callData });
      },
    },
    CallLogsComponent: {
      // The promise is not awaited, and a rejection by the host application is already handled in
      // `startCallout`.
      onCallLogItemPressed: ({ phoneNumber }) =>
        void this.startCallout({ callData: { toPhoneNumber: phoneNumber, fromPhoneNumber: "" } }),
    },
    UserComponent: {
      onStartChatButtonPressed: ({ userId }) => this.startChat({ chatType: CHAT_TYPE_USER, chatId: userId }),
      onVoiceCallButtonPressed: (callData) => this.startAudioCall({ callData }),
      onVideoCallButtonPressed: (callData) => this.startVideoCall({ callData }),
    },
    GroupComponent: {
      onMemberPressed: ({ member: { userId } }) => {
        // Pressing oneself in the member list does nothing. If no user is authenticated, the
        // comparison is with undefined, so each member can be opened.
        if (userId !== this.CorvexCore.authenticatedUser?.userId) this.showUser({ userId });
      },
    },
  };

  /**
   * `close` is bound to this one screen, so it closes the right one even if others were opened on
   * top later.
   */
  private open<Name extends ScreenName>(screen: Name, options: OpenOptions<Name>): void {
    this.navigate(screen, (close) => this.buildOptions(screen, stackedOptions(close), options));
  }

  /** Renders a screen within a screen of the host application, which handles the hardware back button itself. */
  private embed<Name extends ScreenName>(screen: Name, options: OpenOptions<Name>): ReactElement {
    // An embedded screen is not on the stack, so there is no `close` for it. Its default back
    // button closes the topmost SDK screen instead, which changes nothing if none is open. Hosts
    // that need their own navigation pass `onBackButtonPressed`.
    const defaults = { withBackButtonHandler: false, onBackButtonPressed: this.pop };
    return this.renderScreen(screen, this.buildOptions(screen, defaults, options));
  }

  /**
   * Later spreads win: a caller's `onSenderPressed` replaces the link to the user screen, and a
   * link would replace a default. An option passed explicitly as undefined also overrides, which
   * switches a link off.
   */
  private buildOptions<Name extends ScreenName>(screen: Name, defaults: object, options: OpenOptions<Name>) {
    // Undefined for screens without links, and spreading undefined adds nothing.
    const links = this.links[screen as keyof ScreenLinks];
    return { ...defaults, ...links, ...options } as unknown as ScreenProps<Name>;
  }
}

/**
 * Declared after the class, which works because it is used only when a screen opens, after the
 * module has loaded. `withBackButtonHandler` also makes `NamedScreen` wrap the screen in an error
 * boundary.
 */
const stackedOptions = (close: () => void) => ({
  withBackButtonHandler: true,
  onBackButtonPressed: close,
  onDoneClose: close,
});
