import { SnapshotSource } from "kit/sdk/SnapshotSource";
import type { CorvexUserInfo } from "../../core/records/users";
import type { CorvexSdk } from "../CorvexSdk";

type Host = Pick<CorvexSdk, "CorvexCore" | "Member">;

interface Found {
  members: readonly CorvexUserInfo[];
  /** Also true before the first request. */
  isLoading: boolean;
}

/**
 * Searches users with the `getInitialMembers` hook of the host application. Only one request runs at a time. If the
 * text changes during a request, one more request follows for the latest text.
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
