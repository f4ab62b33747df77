import type { Emitter } from "kit/sdk/Emitter";
import { SnapshotSource } from "kit/sdk/SnapshotSource";
import type { CorvexCore } from "../../core/CorvexCore";
import type { ChatGroupDetails, CorvexUserInfo } from "../../core/records/users";
import type { CorvexEvents } from "../events";

/** A user who may not be loaded yet. Until then, only the id is defined. */
export type KnownUser = Pick<CorvexUserInfo, "userId"> & Partial<CorvexUserInfo>;
export type KnownGroup = Pick<ChatGroupDetails, "groupId"> & Partial<ChatGroupDetails>;

/** The user or group that a chat is with. */
export type ChatTarget = Partial<KnownUser & KnownGroup>;

interface Known {
  users: ReadonlyMap<number, CorvexUserInfo>;
  groups: ReadonlyMap<number, ChatGroupDetails>;
}

const nobody = (): Known => ({ users: new Map(), groups: new Map() });

/**
 * Loads and caches the users and groups that the screens show. Users that are needed at the same time are loaded with
 * one request. A user who was not found is requested again when a message from that user arrives.
 */
export class People extends SnapshotSource<Known> {
  private wanted: number[] = [];
  private readonly asked = { users: new Set<number>(), groups: new Set<number>() };
  private readonly notFound = new Set<number>();

  constructor(
    private readonly core: CorvexCore,
    events: Emitter<CorvexEvents>,
  ) {
    super(nobody());
    events.addListener("EVENT_NAME_ON_NEW_MESSAGE", ({ result }) => {
      if (result && this.notFound.delete(result.senderId)) this.askFor(result.senderId);
    });
  }

  /** Loads a user, unless this has been requested before. */
  wantUser(userId: number): void {
    if (this.snapshot.users.has(userId) || this.asked.users.has(userId)) return;
    this.asked.users.add(userId);
    this.askFor(userId);
  }

  /** Loads a group, unless this has been requested before. */
  wantGroup(groupId: number): void {
    if (!this.snapshot.groups.has(groupId) && !this.asked.groups.has(groupId)) this.loadGroup(groupId);
  }

  /** Requests all missing users and groups again. Called after a reconnect. */
  retry(): void {
    const { users, groups } = this.snapshot;
    const [userIds, groupIds] = [[...this.asked.users], [...this.asked.groups]];
    for (const userId of userIds.filter((id) => !users.has(id))) this.askFor(userId);
    for (const groupId of groupIds.filter((id) => !groups.has(id))) this.loadGroup(groupId);
  }

  /** Loads users, also if they are cached: their online status may have changed. */
  async loadUsers(userIds: number[]): Promise<void> {
    if (userIds.length === 0) return;
    const { list } = await this.core.getUsersInformation({ userIds });
    this.keepUsers(list);
  }

  /** Loads a group and its members, also if they are cached. */
  async loadGroup(groupId: number): Promise<void> {
    this.asked.groups.add(groupId);
    const group = await this.core.getDetailsGroup({ groupId }).catch(() => null);
    if (!group) return;
    this.change({ groups: new Map(this.snapshot.groups).set(groupId, group) });
    this.keepUsers(group.members);
  }

  keepUsers(list: readonly CorvexUserInfo[]): void {
    if (list.length === 0) return;
    const users = new Map(this.snapshot.users);
    for (const user of list) users.set(user.userId, user);
    this.change({ users });
  }

  clear(): void {
    this.asked.users.clear();
    this.asked.groups.clear();
    this.notFound.clear();
    this.wanted = [];
    this.change(nobody());
  }

  private askFor(userId: number): void {
    if (this.wanted.length === 0) queueMicrotask(() => this.askForWanted());
    this.wanted.push(userId);
  }

  private async askForWanted(): Promise<void> {
    const userIds = this.wanted;
    this.wanted = [];
    await this.loadUsers(userIds).catch(() => {});
    for (const userId of userIds) if (!this.snapshot.users.has(userId)) this.notFound.add(userId);
  }
}
