import { Emitter } from "kit/sdk/Emitter";
import type { ReactElement } from "react";
import { AppState, type AppStateStatus, type StatusBarProps, type ViewStyle } from "react-native";
import type { CorvexCore } from "../core/CorvexCore";
import { callConstants } from "../core/constants/callConstants";
import { applicationStateConstants } from "../core/constants/otherConstants";
import type { CorvexCallinStart, CorvexFreeCallStart } from "../core/records/calls";
import type { CorvexError } from "../core/records/users";
import { showMediaPermissionError } from "./calls/showMediaPermissionError";
import { createLinkConstants, limitConstants } from "./constants";
import { EventBridge } from "./EventBridge";
import { CorvexEventNames, type CorvexEvents, reloadEvents } from "./events";
import {
  type CallHooks,
  defaultHooks,
  type HostHooks,
  type MemberHooks,
  type MessageHooks,
  type PhoneNumberHooks,
} from "./hostHooks";
import { CorvexLanguage } from "./languages/CorvexLanguage";
import { type ChatKey, isOfChat } from "./model/messages";
import { Outbox } from "./model/Outbox";
import { People } from "./model/People";
import { CorvexScreenOpeners } from "./router/CorvexScreenOpeners";
import { CorvexScreens, EmbeddedScreen, preloadScreens } from "./router/CorvexScreens";
import type { ScreenName, ScreenProps } from "./router/screenOptions";
import { CustomStyle } from "./themes/CustomStyle";
import { DateTimeFormatter } from "./tools/DateTimeFormatter";
import { Diacritic } from "./tools/Diacritic";
import { FileConverter } from "./tools/FileConverter";

interface DefaultLayout {
  withStatusbar: boolean;
  withHeader: boolean;
  screenStyle: ViewStyle;
  statusbarStyle: StatusBarProps;
}

interface CorvexSdkOptions extends Partial<HostHooks> {
  /** The client of the server for chats and calls. The host application connects and disconnects it. */
  CorvexCore: CorvexCore;
  /** The URL of the server for stickers and files in chats. */
  fileHost: string;
  /** The salt for the hash that each upload contains, 13 characters long. The file server checks the hash. */
  fileSalt: string;
  /** The URL of map tiles, with the placeholders {z}, {x} and {y}. */
  mapTiles: string;
  /** The URL of a website that shows directions to a location. */
  mapsPage: string;
  defaultLayout?: Partial<DefaultLayout>;
  languageCode?: string;
  themeName?: string;
}

const { CALL_MEDIA_TYPE_AUDIO, CALL_MEDIA_TYPE_VIDEO, CALL_TYPE_CALLIN, CALL_TYPE_FREE_CALL } = callConstants;
const { APPLICATION_STATE_BACKGROUND, APPLICATION_STATE_FOREGROUND } = applicationStateConstants;

/** The API with which a host application opens and renders the screens for chats and calls. */
export class CorvexSdk extends CorvexScreenOpeners {
  readonly eventConstants = CorvexEventNames;
  readonly limitConstants = limitConstants;
  readonly linkConstants: ReturnType<typeof createLinkConstants>;
  readonly defaultLayout: DefaultLayout;
  readonly Language: CorvexLanguage;
  readonly CustomStyle: CustomStyle;
  readonly CorvexCore: CorvexCore;
  readonly DateTimeFormatter = new DateTimeFormatter();
  readonly FileConverter = new FileConverter();
  readonly Diacritic = new Diacritic();
  readonly EventEmitter = new Emitter<CorvexEvents>();
  readonly Member: MemberHooks;
  readonly PhoneNumber: PhoneNumberHooks;
  readonly Message: MessageHooks;
  readonly Call: CallHooks;
  /** The users and groups that the screens show. */
  readonly People: People;
  /** The user's own messages that the server has not accepted yet. */
  readonly Outbox: Outbox;
  readonly fileHost: string;
  readonly fileSalt: string;
  readonly mapTiles: string;

  constructor(options: CorvexSdkOptions) {
    super();
    const { CorvexCore: core, defaultLayout, languageCode, themeName } = options;
    const hooks = Object.fromEntries(
      Object.entries(defaultHooks).map(([name, hook]) => [name, options[name as keyof HostHooks] ?? hook]),
    ) as unknown as HostHooks;
    this.Member = this.PhoneNumber = this.Message = this.Call = hooks;

    this.linkConstants = createLinkConstants(options);
    this.fileHost = options.fileHost;
    this.fileSalt = options.fileSalt;
    this.mapTiles = options.mapTiles;
    this.defaultLayout = {
      withStatusbar: true,
      withHeader: true,
      screenStyle: {},
      statusbarStyle: {},
      ...defaultLayout,
    };
    this.Language = new CorvexLanguage({ languageCode });
    this.CustomStyle = new CustomStyle({ themeName });

    this.CorvexCore = core;
    core.Delegates.onCallinStart = this.onCallinStart;
    core.Delegates.onFreeCallStart = this.onFreeCallStart;
    const { EventEmitter } = this;
    this.People = new People(core, EventEmitter);
    new EventBridge({
      CorvexCore: core,
      EventEmitter,
      onGroupChanged: (groupId) => this.People.loadGroup(groupId),
    }).delegatesToEvents();
    for (const event of reloadEvents) {
      EventEmitter.addListener(event, ({ error }) => {
        if (error) return;
        this.People.retry();
        preloadScreens();
      });
    }
    EventEmitter.addListener("EVENT_NAME_ON_DISCONNECT_RETURN", this.clearUserData);
    this.Outbox = new Outbox(this);
  }

  /** Returns the SDK itself, because the core and the other instances that the screens use are its properties. */
  readonly getCoreInstances = (): CorvexSdk => this;

  /**
   * Reports to the server when the application moves to the foreground or the background. Returns a function that stops
   * the reports.
   */
  readonly followApplicationState = (): (() => void) => {
    const subscription = AppState.addEventListener("change", this.handleAppStateChange);
    return () => subscription.remove();
  };

  /** Whether the visible screen of the SDK is this chat. */
  readonly isChatShown = (chat: ChatKey): boolean => {
    const { visibleEntry } = this.snapshot;
    return (
      visibleEntry?.screen === "ChatComponent" &&
      isOfChat(visibleEntry.options as ScreenProps<"ChatComponent">, chat)
    );
  };

  /** Returns an element with all open screens of the SDK. The host application renders it on top of its own screens. */
  readonly renderScreens = (): ReactElement => <CorvexScreens sdk={this} />;

  protected renderScreen<Name extends ScreenName>(screen: Name, options: ScreenProps<Name>): ReactElement {
    return <EmbeddedScreen sdk={this} screen={screen} options={options} />;
  }

  readonly handleAppStateChange = (state: AppStateStatus): void => {
    if (!this.CorvexCore.slaveSocketConnected) return;
    this.CorvexCore.changeApplicationState({
      state: state === "active" ? APPLICATION_STATE_FOREGROUND : APPLICATION_STATE_BACKGROUND,
    });
  };

  /** Called after a logout: closes the screens and removes the user's data from memory. */
  private readonly clearUserData = (): void => {
    this.dismiss();
    this.Outbox.clear();
    this.People.clear();
  };

  private readonly onCallinStart = (error: CorvexError | null, call: CorvexCallinStart | null): void => {
    if (error) showMediaPermissionError(this.Language);
    if (!call) return;
    const { callData } = this.CorvexCore.Call;
    this.openVoiceCall({ ...call, callType: CALL_TYPE_CALLIN, isCaller: false, call: callData });
  };

  /** Opens the call screen for an incoming call from another user. The screen loads the caller's name itself. */
  private readonly onFreeCallStart = (error: CorvexError | null, call: CorvexFreeCallStart | null): void => {
    if (error) showMediaPermissionError(this.Language);
    if (!call) return;
    const { mediaType, fromUserId: toUserId } = call;
    const callData = { toUserId, isCaller: false, call: this.CorvexCore.Call.callData };
    if (mediaType === CALL_MEDIA_TYPE_AUDIO) {
      this.openVoiceCall({ ...callData, callType: CALL_TYPE_FREE_CALL });
    }
    if (mediaType === CALL_MEDIA_TYPE_VIDEO) this.openVideoCall(callData);
  };
}
