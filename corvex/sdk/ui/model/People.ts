import type { Emitter } from "kit/sdk/Emitter";
import { SnapshotSource } from "kit/sdk/SnapshotSource";
import type { CorvexCore } from "../../core/CorvexCore";
import type { ChatGroupDetails, CorvexUserInfo } from "../../core/records/users";
import type { CorvexEvents } from "../events";

/** A user who may not be loaded yet. Only the id is defined until the user is loaded. */
export type PartialUser = Pick<CorvexUserInfo, "userId"> & Partial<CorvexUserInfo>;
export type PartialGroup = Pick<ChatGroupDetails, "groupId"> & Partial<ChatGroupDetails>;

/** The user or group that a chat is with. */
export type ChatTarget = Partial<PartialUser & PartialGroup>;

interface PeopleSnapshot {
  users: ReadonlyMap<number, CorvexUserInfo>;
  groups: ReadonlyMap<number, ChatGroupDetails>;
}

const createEmptySnapshot = (): PeopleSnapshot => ({ users: new Map(), groups: new Map() });

/**
 * Loads and caches the users and groups that the screens show. Users that are needed at the same time are loaded with
 * one request. A user who was not found is requested again when a message from that user arrives.
 */
export class People extends SnapshotSource<PeopleSnapshot> {
  private queuedUserIds: number[] = [];
  private readonly requestedIds = { users: new Set<number>(), groups: new Set<number>() };
  private readonly notFoundUserIds = new Set<number>();

  constructor(
    private readonly core: CorvexCore,
    events: Emitter<CorvexEvents>,
  ) {
    super(createEmptySnapshot());
    events.addListener("EVENT_NAME_ON_NEW_MESSAGE", ({ result }) => {
      if (result && this.notFoundUserIds.delete(result.senderId)) this.queueUser(result.senderId);
    });
  }

  /** Loads a user, unless this has been requested before. */
  loadUserOnce(userId: number): void {
    if (this.snapshot.users.has(userId) || this.requestedIds.users.has(userId)) return;
    this.requestedIds.users.add(userId);
    this.queueUser(userId);
  }

  /** Loads a group, unless this has been requested before. */
  loadGroupOnce(groupId: number): void {
    if (!this.snapshot.groups.has(groupId) && !this.requestedIds.groups.has(groupId)) this.loadGroup(groupId);
  }

  /** Requests all missing users and groups again. Called after a reconnect. */
  retry(): void {
    const { users, groups } = this.snapshot;
    const [userIds, groupIds] = [[...this.requestedIds.users], [...this.requestedIds.groups]];
    for (const userId of userIds.filter((id) => !users.has(id))) this.queueUser(userId);
    for (const groupId of groupIds.filter((id) => !groups.has(id))) this.loadGroup(groupId);
  }

  /** Loads users even if they are cached, because their online status may have changed. */
  async loadUsers(userIds: number[]): Promise<void> {
    if (userIds.length === 0) return;
    const { list } = await this.core.getUsersInformation({ userIds });
    this.cacheUsers(list);
  }

  /** Loads a group and its members, even if they are cached. */
  async loadGroup(groupId: number): Promise<void> {
    this.requestedIds.groups.add(groupId);
    const group = await this.core.getDetailsGroup({ groupId }).catch(() => null);
    if (!group) return;
    this.change({ groups: new Map(this.snapshot.groups).set(groupId, group) });
    this.cacheUsers(group.members);
  }

  cacheUsers(list: readonly CorvexUserInfo[]): void {
    if (list.length === 0) return;
    const users = new Map(this.snapshot.users);
    for (const user of list) users.set(user.userId, user);
    this.change({ users });
  }

  clear(): void {
    this.requestedIds.users.clear();
    this.requestedIds.groups.clear();
    this.notFoundUserIds.clear();
    this.queuedUserIds = [];
    this.change(createEmptySnapshot());
  }

  private queueUser(userId: number): void {
    if (this.queuedUserIds.length === 0) queueMicrotask(() => this.loadQueuedUsers());
    this.queuedUserIds.push(userId);
  }

  private async loadQueuedUsers(): Promise<void> {
    const userIds = this.queuedUserIds;
    this.queuedUserIds = [];
    await this.loadUsers(userIds).catch(() => {});
    for (const userId of userIds) if (!this.snapshot.users.has(userId)) this.notFoundUserIds.add(userId);
  }
}
