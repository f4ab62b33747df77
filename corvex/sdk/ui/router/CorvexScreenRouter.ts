import { nextMoment, openCalls, stepsAside } from "kit/layers/places";
import { LeaveGuards } from "kit/sdk/LeaveGuards";
import { SnapshotSource } from "kit/sdk/SnapshotSource";
import type { ScreenName, ScreenOptions, ScreenProps } from "./screenOptions";

interface NavigationEntry {
  /** The moment in which the screen opened. */
  key: number;
  screen: ScreenName;
  options: ScreenOptions;
}

interface OpenScreens {
  navigation: readonly NavigationEntry[];
  /** The one on top, unless all of them step aside for a customer's call. */
  shown: NavigationEntry | undefined;
}

/** The SDK's own screens over those of the application, the last one on top. */
export class CorvexScreenRouter extends SnapshotSource<OpenScreens> {
  /** Asked before the host closes the screens. */
  readonly leaveGuards = new LeaveGuards();

  constructor() {
    super({ navigation: [], shown: undefined });
    openCalls.subscribe(() => this.show(this.snapshot.navigation));
  }

  /**
   * Opens a screen on top.
   *
   * @param build gets what closes this one screen, wherever it stands by then, once
   */
  navigate<Name extends ScreenName>(screen: Name, build: (close: () => void) => ScreenProps<Name>): void {
    const key = nextMoment();
    const options = build(() => this.close(key));
    this.show([...this.snapshot.navigation, { key, screen, options }]);
  }

  /** Closes the screen on top. */
  readonly pop = (): void => this.show(this.snapshot.navigation.slice(0, -1));

  /** Closes every screen. */
  readonly dismiss = (): void => this.show([]);

  private close(key: number): void {
    this.show(this.snapshot.navigation.filter((entry) => entry.key !== key));
  }

  private show(navigation: readonly NavigationEntry[]): void {
    const top = navigation.at(-1);
    const isAside = top && stepsAside({ plane: "chat", opened: top.key }, openCalls.getSnapshot());
    this.change({ navigation, shown: isAside ? undefined : top });
  }
}
