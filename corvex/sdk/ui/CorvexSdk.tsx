import { Emitter } from "kit/sdk/Emitter";
import type { ReactElement } from "react";
import { AppState, type AppStateStatus, type StatusBarProps, type ViewStyle } from "react-native";
import type { CorvexCore } from "../core/CorvexCore";
import { callConstants } from "../core/constants/callConstants";
import { applicationStateConstants } from "../core/constants/otherConstants";
import type { CorvexCallinStart, CorvexFreeCallStart } from "../core/records/calls";
import type { CorvexError } from "../core/records/users";
import { tellMediaRefused } from "./calls/tellMediaRefused";
import { limitConstants, linkConstants } from "./constants";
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
import { CorvexScreens, EmbeddedScreen, loadScreens } from "./router/CorvexScreens";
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
  /** The host connects and disconnects it. */
  CorvexCore: CorvexCore;
  /** Keeps the files of chats and the stickers. */
  fileHost: string;
  /** 13 characters by which the file host knows who may upload. */
  fileSalt: string;
  /** Address of a map's pictures, with {z}, {x} and {y}. */
  mapTiles: string;
  /** Shows the way to a place. */
  mapsPage: string;
  defaultLayout?: Partial<DefaultLayout>;
  languageCode?: string;
  themeName?: string;
}

const { CALL_MEDIA_TYPE_AUDIO, CALL_MEDIA_TYPE_VIDEO, CALL_TYPE_CALLIN, CALL_TYPE_FREE_CALL } = callConstants;
const { APPLICATION_STATE_BACKGROUND, APPLICATION_STATE_FOREGROUND } = applicationStateConstants;

/** Everything that a host needs to show chats and calls: it opens the screens and draws them. */
export class CorvexSdk extends CorvexScreenOpeners {
  readonly eventConstants = CorvexEventNames;
  readonly limitConstants = limitConstants;
  readonly linkConstants: ReturnType<typeof linkConstants>;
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
  /** Who the people and groups on the screens are. */
  readonly People: People;
  /** My messages on their way. */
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

    this.linkConstants = linkConstants(options);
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
        loadScreens();
      });
    }
    EventEmitter.addListener("EVENT_NAME_ON_DISCONNECT_RETURN", this.forgetUser);
    this.Outbox = new Outbox(this);
  }

  /** The facade is its own bundle: screens read its members. */
  readonly getCoreInstances = (): CorvexSdk => this;

  /** Lets the service know whether the user looks at the application; answers how to stop that. */
  readonly followApplicationState = (): (() => void) => {
    const subscription = AppState.addEventListener("change", this.handleAppStateChange);
    return () => subscription.remove();
  };

  /** Whether the user looks at this chat. */
  readonly isChatShown = (chat: ChatKey): boolean => {
    const { shown } = this.snapshot;
    return shown?.screen === "ChatComponent" && isOfChat(shown.options as ScreenProps<"ChatComponent">, chat);
  };

  /** The open screens, for the host to draw above its own. */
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

  /** After a logout no screen, no message and nobody of the user's is left. */
  private readonly forgetUser = (): void => {
    this.dismiss();
    this.Outbox.clear();
    this.People.clear();
  };

  private readonly onCallinStart = (error: CorvexError | null, call: CorvexCallinStart | null): void => {
    if (error) tellMediaRefused(this.Language);
    if (!call) return;
    const { callData } = this.CorvexCore.Call;
    this.openVoiceCall({ ...call, callType: CALL_TYPE_CALLIN, isCaller: false, call: callData });
  };

  /** The screen opens at once: its name follows. */
  private readonly onFreeCallStart = (error: CorvexError | null, call: CorvexFreeCallStart | null): void => {
    if (error) tellMediaRefused(this.Language);
    if (!call) return;
    const { mediaType, fromUserId: toUserId } = call;
    const callData = { toUserId, isCaller: false, call: this.CorvexCore.Call.callData };
    if (mediaType === CALL_MEDIA_TYPE_AUDIO) {
      this.openVoiceCall({ ...callData, callType: CALL_TYPE_FREE_CALL });
    }
    if (mediaType === CALL_MEDIA_TYPE_VIDEO) this.openVideoCall(callData);
  };
}
