import { SnapshotSource } from "kit/sdk/SnapshotSource";
import type { CorvexUserInfo } from "../../core/records/users";
import type { CorvexSdk } from "../CorvexSdk";

type Host = Pick<CorvexSdk, "CorvexCore" | "Member">;

interface Found {
  members: readonly CorvexUserInfo[];
  /** The host has not answered the last question yet. */
  isLoading: boolean;
}

/**
 * The people whom the host offers for a search text. It is asked one question at a time: whatever is typed
 * meanwhile becomes one more question, for the latest text.
 */
export class MemberSearch extends SnapshotSource<Found> {
  private searchText = "";
  private isAsking = false;
  private shouldAskAgain = false;

  constructor(private readonly host: Host) {
    super({ members: [], isLoading: true });
  }

  readonly onSearchTextChanged = (searchText: string): void => {
    this.searchText = searchText;
    this.getInitialMembers();
  };

  readonly getInitialMembers = async (): Promise<void> => {
    if (!this.host.CorvexCore.slaveSocketConnected) return;
    this.shouldAskAgain = this.isAsking;
    if (this.isAsking) return;
    this.isAsking = true;
    this.change({ isLoading: true });
    this.change({ members: await this.find().catch(() => []), isLoading: false });
    this.isAsking = false;
    if (this.shouldAskAgain) await this.getInitialMembers();
  };

  private async find(): Promise<CorvexUserInfo[]> {
    const { CorvexCore, Member } = this.host;
    const answer = await Member.getInitialMembers({ searchText: this.searchText });
    const corVexUserIds = answer.filter((id) => typeof id === "string");
    if (corVexUserIds.length === 0) return [];
    const { list } = await CorvexCore.getUsersInformation({ corVexUserIds });
    return list;
  }
}
