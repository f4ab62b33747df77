import { LeaveGuards } from "kit/sdk/LeaveGuards";
import { SnapshotSource } from "kit/sdk/SnapshotSource";
import type { ScreenName, ScreenOptions, ScreenProps } from "./screenOptions";

interface NavigationEntry {
  key: number;
  screen: ScreenName;
  options: ScreenOptions;
}

/** The SDK's own screens over those of the application, the last one on top. */
export class CorvexScreenRouter extends SnapshotSource<{ navigation: readonly NavigationEntry[] }> {
  /** Asked before the host closes the screens. */
  readonly leaveGuards = new LeaveGuards();
  private lastKey = 0;

  constructor() {
    super({ navigation: [] });
  }

  /**
   * Opens a screen on top.
   *
   * @param build gets what closes this one screen, wherever it stands by then, once
   */
  navigate<Name extends ScreenName>(screen: Name, build: (close: () => void) => ScreenProps<Name>): void {
    this.lastKey += 1;
    const key = this.lastKey;
    const options = build(() => this.close(key));
    this.change({ navigation: [...this.snapshot.navigation, { key, screen, options }] });
  }

  /** Closes the screen on top. */
  readonly pop = (): void => {
    this.change({ navigation: this.snapshot.navigation.slice(0, -1) });
  };

  /** Closes every screen. */
  readonly dismiss = (): void => {
    this.change({ navigation: [] });
  };

  private close(key: number): void {
    this.change({ navigation: this.snapshot.navigation.filter((entry) => entry.key !== key) });
  }
}
