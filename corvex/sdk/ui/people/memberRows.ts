import type { ChatGroupDetails, CorvexUserInfo } from "../../core/records/users";

/** A row of a list to select users from: a section title or a user. */
export type MemberRow = { title: string } | { member: CorvexUserInfo; isSelected: boolean };

/** Compares by character codes, regardless of the language. */
const compareByCharCode = (one: string, other: string) => Number(one > other) - Number(one < other);

const byFullname = (one: CorvexUserInfo, other: CorvexUserInfo) =>
  compareByCharCode(one.fullname, other.fullname);

export const withoutUsers = (members: readonly CorvexUserInfo[], userIds: readonly number[] = []) =>
  members.filter(({ userId }) => !userIds.includes(userId));

/** The section title of users without a name. */
const unknownTitle = "UF";

const titleOf = ({ fullname }: CorvexUserInfo) =>
  Array.from(fullname ?? "")[0]?.toUpperCase() ?? unknownTitle;

/** Sorts users by name and adds a section title for each first letter. */
export function getGroupedMembers(members: readonly CorvexUserInfo[]): MemberRow[] {
  const sorted = [...members].sort(
    (one, other) => compareByCharCode(titleOf(one), titleOf(other)) || byFullname(one, other),
  );
  return sorted.flatMap((member, index) => {
    const title = titleOf(member);
    const previous = sorted[index - 1];
    const row = { member, isSelected: false };
    return previous && titleOf(previous) === title ? [row] : [{ title }, row];
  });
}

/** The rows for the section of selected users. It also contains selected users who do not match the search text. */
export function getSelectedRows(selected: readonly CorvexUserInfo[], title: string): MemberRow[] {
  if (selected.length === 0) return [];
  return [{ title }, ...[...selected].sort(byFullname).map((member) => ({ member, isSelected: true }))];
}

/** Sorts the members of a group: first the admin, then the user of this device, then the others by name. */
export function sortGroupMembers({ adminId, members }: ChatGroupDetails, myId?: number): CorvexUserInfo[] {
  const rankOf = ({ userId }: CorvexUserInfo) => Number(userId === adminId) * 2 + Number(userId === myId);
  return [...members].sort((one, other) => rankOf(other) - rankOf(one) || byFullname(one, other));
}
