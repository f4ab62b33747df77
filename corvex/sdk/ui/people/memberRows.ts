import type { ChatGroupDetails, CorvexUserInfo } from "../../core/records/users";

/** A line of a picker's list: the title of a section, or somebody who can be picked. */
export type MemberRow = { title: string } | { member: CorvexUserInfo; isSelected: boolean };

/** By the letters' numbers, whatever the language. */
const compare = (one: string, other: string) => Number(one > other) - Number(one < other);

const byFullname = (one: CorvexUserInfo, other: CorvexUserInfo) => compare(one.fullname, other.fullname);

export const without = (members: readonly CorvexUserInfo[], userIds: readonly number[] = []) =>
  members.filter(({ userId }) => !userIds.includes(userId));

/** Stands above those without a name. */
const unknownTitle = "UF";

const titleOf = ({ fullname }: CorvexUserInfo) =>
  Array.from(fullname ?? "")[0]?.toUpperCase() ?? unknownTitle;

/** People under their first letters. */
export function getGroupedMembers(members: readonly CorvexUserInfo[]): MemberRow[] {
  const sorted = [...members].sort(
    (one, other) => compare(titleOf(one), titleOf(other)) || byFullname(one, other),
  );
  return sorted.flatMap((member, index) => {
    const title = titleOf(member);
    const before = sorted[index - 1];
    const row = { member, isSelected: false };
    return before && titleOf(before) === title ? [row] : [{ title }, row];
  });
}

/** Those who are picked, whether or not they fit the search, under a title of their own. */
export function getSelectedRows(selected: readonly CorvexUserInfo[], title: string): MemberRow[] {
  if (selected.length === 0) return [];
  return [{ title }, ...[...selected].sort(byFullname).map((member) => ({ member, isSelected: true }))];
}

/** A group's admin comes first, then the user himself. */
export function inMemberOrder({ adminId, members }: ChatGroupDetails, myId?: number): CorvexUserInfo[] {
  const rankOf = ({ userId }: CorvexUserInfo) => Number(userId === adminId) * 2 + Number(userId === myId);
  return [...members].sort((one, other) => rankOf(other) - rankOf(one) || byFullname(one, other));
}
