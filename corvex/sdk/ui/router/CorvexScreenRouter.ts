import { getNextSequenceNumber, isHiddenByCall, openCalls } from "kit/layers/stackingOrder";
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
  visibleEntry: NavigationEntry | undefined;
}

/** The stack of the SDK's open screens. They are on top of the host application's screens. */
export class CorvexScreenRouter extends SnapshotSource<OpenScreens> {
  /** Called before the host application closes the screens. */
  readonly leaveGuards = new LeaveGuards();

  constructor() {
    super({ navigation: [], visibleEntry: undefined });
    openCalls.subscribe(() => this.setNavigation(this.snapshot.navigation));
  }

  /**
   * Opens a screen on top.
   *
   * @param createOptions receives a function that closes this screen, wherever it is in the stack. Later calls are ignored
   */
  navigate<Name extends ScreenName>(
    screen: Name,
    createOptions: (close: () => void) => ScreenProps<Name>,
  ): void {
    const key = getNextSequenceNumber();
    const options = createOptions(() => this.close(key));
    this.setNavigation([...this.snapshot.navigation, { key, screen, options }]);
  }

  /** Closes the screen on top. */
  readonly pop = (): void => this.setNavigation(this.snapshot.navigation.slice(0, -1));

  /** Closes every screen. */
  readonly dismiss = (): void => this.setNavigation([]);

  private close(key: number): void {
    this.setNavigation(this.snapshot.navigation.filter((entry) => entry.key !== key));
  }

  private setNavigation(navigation: readonly NavigationEntry[]): void {
    const top = navigation.at(-1);
    const isHidden = top && isHiddenByCall({ plane: "chat", opened: top.key }, openCalls.getSnapshot());
    this.change({ navigation, visibleEntry: isHidden ? undefined : top });
  }
}
