import { lazyComponent } from "kit/layers/lazyComponent";
import { Emitter } from "kit/sdk/Emitter";
import type { ComponentProps, ComponentType, ReactElement } from "react";
import { LoadingComponent } from "./components/MiddleTextComponent";
import type { SubscriberParams } from "./core/operations";
import type { FeedId } from "./core/records";
import { type TesselConfigs, TesselCore } from "./core/TesselCore";
import { Language } from "./languages/Language";
import { TesselFeedEventNames, type TesselFeedEvents } from "./TesselFeedEvents";
import { Theme } from "./themes/Theme";
import { FileHandler } from "./tools/FileHandler";
import { fromNow } from "./tools/fromNow";
import { TesselSdkContext } from "./useTesselSdk";

const NewFeedButtonComponent = lazyComponent(
  async () => (await import("./components/NewFeedButtonComponent")).NewFeedButtonComponent,
);
const NewFeedComponent = lazyComponent(
  async () => (await import("./components/NewFeedComponent")).NewFeedComponent,
  () => <LoadingComponent look="NEW_FEED" />,
);
const FeedsListComponent = lazyComponent(
  async () => (await import("./components/FeedsListComponent")).FeedsListComponent,
  () => <LoadingComponent look="FEEDS_LIST" />,
);
const FeedDetailsComponent = lazyComponent(
  async () => (await import("./components/FeedDetailsComponent")).FeedDetailsComponent,
  () => <LoadingComponent look="FEEDS_DETAILS" />,
);

/** Functions and components that the host provides: the application that embeds the SDK. */
interface Delegate {
  /** Returns the URL of a user's picture. */
  getAvatar: (userId: FeedId) => string;
  /** Renders the HTML of a post, with links that are safe to open. */
  Html: ComponentType<{ html: string; contentWidth: number }>;
}

interface TesselSdkOptions {
  language?: string;
  theme?: string;
  tesselConfigs: TesselConfigs;
  delegate: Delegate;
}

/** The SDK for the intranet feed: components that show colleagues' posts, for the host's own screens. */
export class TesselSdk {
  readonly eventNameConstant = TesselFeedEventNames;
  readonly Language: Language;
  readonly Theme: Theme;
  readonly TesselCore: TesselCore;
  readonly Delegate: Delegate;
  readonly EventEmitter = new Emitter<TesselFeedEvents>();
  readonly DateFormatter = { fromNow };
  readonly FileHandler = FileHandler;

  constructor({ language, theme, tesselConfigs, delegate }: TesselSdkOptions) {
    this.Language = new Language(language);
    this.Theme = new Theme(theme);
    this.TesselCore = new TesselCore(tesselConfigs);
    this.Delegate = delegate;
  }

  /** Returns the SDK itself, whose members the host can use in its own components. */
  readonly getCoreInstances = (): TesselSdk => this;

  setToken(params: { token: string }) {
    return this.TesselCore.setToken(params);
  }

  /** Discards the user's token. The host must run this after a logout. */
  forgetToken(): void {
    this.TesselCore.forgetToken();
  }

  connect(params: SubscriberParams) {
    return this.TesselCore.connectionNewSubscriber(params);
  }

  /** A button that looks like an empty post. The host opens the form when it is pressed. */
  readonly renderNewFeedButtonComponent = (props: ComponentProps<typeof NewFeedButtonComponent>) =>
    this.render(<NewFeedButtonComponent {...props} />);

  /** The form for a new post. */
  readonly renderNewFeedComponent = (props: ComponentProps<typeof NewFeedComponent>) =>
    this.render(<NewFeedComponent {...props} />);

  /** A list of posts, newest first. */
  readonly renderFeedsListComponent = (props: ComponentProps<typeof FeedsListComponent>) =>
    this.render(<FeedsListComponent {...props} />);

  /** One post with its comments. */
  readonly renderFeedDetailsComponent = (props: ComponentProps<typeof FeedDetailsComponent>) =>
    this.render(<FeedDetailsComponent {...props} />);

  private render(component: ReactElement) {
    return <TesselSdkContext value={this}>{component}</TesselSdkContext>;
  }
}
