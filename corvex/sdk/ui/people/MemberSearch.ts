import { SnapshotSource } from "kit/sdk/SnapshotSource";
import type { CorvexUserInfo } from "../../core/records/users";
import type { CorvexSdk } from "../CorvexSdk";

type Host = Pick<CorvexSdk, "CorvexCore" | "Member">;

interface SearchResult {
  members: readonly CorvexUserInfo[];
  /** true while a request is running, and before the first request. */
  isLoading: boolean;
}

/**
 * Searches users with the `getInitialMembers` hook of the host application. Only one request runs at a time. If the
 * text changes during a request, one more request follows for the latest text.
 */
export class MemberSearch extends SnapshotSource<SearchResult> {
  private searchText = "";
  private isSearching = false;
  private shouldSearchAgain = false;

  constructor(private readonly host: Host) {
    super({ members: [], isLoading: true });
  }

  readonly onSearchTextChanged = (searchText: string): void => {
    this.searchText = searchText;
    this.getInitialMembers();
  };

  readonly getInitialMembers = async (): Promise<void> => {
    if (!this.host.CorvexCore.slaveSocketConnected) return;
    this.shouldSearchAgain = this.isSearching;
    if (this.isSearching) return;
    this.isSearching = true;
    this.change({ isLoading: true });
    this.change({ members: await this.fetchMembers().catch(() => []), isLoading: false });
    this.isSearching = false;
    if (this.shouldSearchAgain) await this.getInitialMembers();
  };

  private async fetchMembers(): Promise<CorvexUserInfo[]> {
    const { CorvexCore, Member } = this.host;
    const response = await Member.getInitialMembers({ searchText: this.searchText });
    const corVexUserIds = response.filter((id) => typeof id === "string");
    if (corVexUserIds.length === 0) return [];
    const { list } = await CorvexCore.getUsersInformation({ corVexUserIds });
    return list;
  }
}
