import { getNextSequenceNumber, isHiddenByCall, openCalls } from "kit/layers/stackingOrder";
import { LeaveGuards } from "kit/sdk/LeaveGuards";
import { SnapshotSource } from "kit/sdk/SnapshotSource";
import type { ScreenName, ScreenOptions, ScreenProps } from "./screenOptions";

interface NavigationEntry {
  /** A sequence number that is assigned when the screen opens. It also identifies the screen. */
  key: number;
  screen: ScreenName;
  options: ScreenOptions;
}

interface OpenScreens {
  navigation: readonly NavigationEntry[];
  /**
   * The topmost screen. undefined if no screen is open, or while a customer's call in the host application covers it.
   */
  visibleEntry: NavigationEntry | undefined;
}

/** The stack of the SDK's open screens. They are on top of the host application's screens. */
export class CorvexScreenRouter extends SnapshotSource<OpenScreens> {
  /**
   * The guards of screens with unsaved data or a call. They run before the host application closes the SDK's screens.
   */
  readonly leaveGuards = new LeaveGuards();

  constructor() {
    super({ navigation: [], visibleEntry: undefined });
    openCalls.subscribe(() => this.setNavigation(this.snapshot.navigation));
  }

  /**
   * Opens a screen on top.
   *
   * @param createOptions receives a function that closes this screen, even if other screens are on top of it. If the
   *   screen is already closed, the function does nothing.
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
