import { nextMoment, openCalls, stepsAside } from "kit/layers/places";
import { LeaveGuards } from "kit/sdk/LeaveGuards";
import { SnapshotSource } from "kit/sdk/SnapshotSource";
import type { ScreenName, ScreenOptions, ScreenProps } from "./screenOptions";

interface NavigationEntry {
  /** The sequence number of the opening, which also identifies the screen. */
  key: number;
  screen: ScreenName;
  options: ScreenOptions;
}

interface OpenScreens {
  navigation: readonly NavigationEntry[];
  /** The topmost screen. undefined while a customer's call hides it. */
  shown: NavigationEntry | undefined;
}

/** The stack of the SDK's open screens. They are on top of the host application's screens. */
export class CorvexScreenRouter extends SnapshotSource<OpenScreens> {
  /** Called before the host application closes the screens. */
  readonly leaveGuards = new LeaveGuards();

  constructor() {
    super({ navigation: [], shown: undefined });
    openCalls.subscribe(() => this.show(this.snapshot.navigation));
  }

  /**
   * Opens a screen on top.
   *
   * @param build receives a function that closes this screen, wherever it is in the stack. Later calls are ignored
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
