/*
 * Tests the order of the member rows and the request handling of MemberSearch. The row tests
 * compare flat lists of texts. The search tests use a fake host whose requests stay open until the
 * test answers them, so that a text change can be placed in the middle of a request.
 */
import type { CorvexUserInfo } from "../../core/records/users";
import { MemberSearch } from "./MemberSearch";
import { getGroupedMembers, getSelectedRows, type MemberRow, sortGroupMembers } from "./memberRows";

/**
 * The row tests for grouping leave `userId` at 0, as grouping looks only at names.
 */
const person = (fullname: string, userId = 0): CorvexUserInfo => ({
  userId,
  corVexUserId: `u${userId}`,
  fullname,
  status: 1,
  lastVisitDate: 0,
});

/**
 * Writes titles in brackets, so that the title "[A]" cannot be confused with a user called "A".
 */
const getRowTexts = (rows: MemberRow[]) =>
  rows.map((row) => ("title" in row ? `[${row.title}]` : row.member.fullname));

test("users are grouped by first letter, with accented letters last", () => {
  // The order follows character codes: "7" is 55, "A" is 65, "U" is 85 and "Đ" is 272. The empty
  // name gets the title "UF" and so lands between "B" and "Đ". "Anh" precedes "anh" because
  // capitals have lower codes.
  const people = ["anh", "Anh", "Bình", "Đức", "7Up", ""].map((name) => person(name));
  expect(getRowTexts(getGroupedMembers(people))).toEqual([
    ...["[7]", "7Up", "[A]", "Anh", "anh", "[B]", "Bình", "[UF]", "", "[Đ]", "Đức"],
  ]);
  expect(getRowTexts(getSelectedRows([person("B"), person("A")], "Selected"))).toEqual([
    "[Selected]",
    "A",
    "B",
  ]);
  expect(getSelectedRows([], "Selected")).toEqual([]);
});

test("a group lists its admin first, then the user of this device, then the others", () => {
  const members = [person("alice", 1), person("Carl", 2), person("Zed", 3), person("Bob", 4)];
  const group = { type: 0, groupId: 1, name: "", memberIds: [], members };
  const getSortedNames = (adminId: number) =>
    sortGroupMembers({ ...group, adminId }, 3).map(({ fullname }) => fullname);
  // Bob has rank 2 as admin and Zed rank 1 as user 3 of this device. The others have rank 0, where
  // "Carl" precedes "alice" because "C" is 67 and "a" is 97.
  expect(getSortedNames(4)).toEqual(["Bob", "Zed", "Carl", "alice"]);
  // Here Zed is both, with rank 3, and Bob falls back to rank 0.
  expect(getSortedNames(3)).toEqual(["Zed", "Bob", "Carl", "alice"]);
});

describe("a search for users", () => {
  const createSearch = () => {
    const requests: { searchText: string; respond: (ids: unknown) => Promise<void> }[] = [];
    // Uses the id as the full name, so the tests can read from the shown names which ids were
    // looked up.
    const getUsersInformation = jest.fn(async ({ corVexUserIds = [] as string[] }) => ({
      done: 1,
      list: corVexUserIds.map((id: string) => person(id)),
    }));
    const CorvexCore = { slaveSocketConnected: true, getUsersInformation };
    const getInitialMembers = ({ searchText }: { searchText: string }) =>
      new Promise<string[]>((resolve) => {
        const respond = async (ids: unknown) => {
          resolve(ids as string[]);
          // Gives the chained promises enough microtask turns to store the result and, if needed,
          // to start the next request.
          for (let turn = 0; turn < 9; turn += 1) await null;
        };
        requests.push({ searchText, respond });
      });
    const search = new MemberSearch({ CorvexCore, Member: { getInitialMembers } } as never);
    const getShownNames = () => search.getSnapshot().members.map(({ fullname }) => fullname);
    return { search, requests, getShownNames, CorvexCore };
  };

  test("sends one more request, for the latest text, if the text changes during a request", async () => {
    const { search, requests, getShownNames } = createSearch();
    search.getInitialMembers();
    // All three changes arrive while the first request is open. They only replace the text and ask
    // for one repeat, so "a" and "ab" are never sent.
    for (const text of ["a", "ab", "abc"]) search.onSearchTextChanged(text);
    expect(requests).toHaveLength(1);
    await requests[0]?.respond(["u1"]);
    expect(getShownNames()).toEqual(["u1"]);
    // The number 3 is dropped, since only strings count as ids.
    await requests[1]?.respond(["u2", 3, "u4"]);
    expect(getShownNames()).toEqual(["u2", "u4"]);
    expect(requests.map(({ searchText }) => searchText)).toEqual(["", "abc"]);
  });

  test.each([[[]], [[1, 2]], ["no list"], [null]])(
    "finds no users if the response is %j",
    async (response) => {
      const { search, requests, getShownNames, CorvexCore } = createSearch();
      search.getInitialMembers();
      // The first search finds a user, so the empty list at the end proves that old results are
      // replaced.
      await requests[0]?.respond(["u1"]);
      search.getInitialMembers();
      await requests[1]?.respond(response);
      expect(getShownNames()).toEqual([]);
      // The one call belongs to the first search. Lists without string ids return early, and "no
      // list" and null throw because they have no `filter` method, which the search turns into an
      // empty result.
      expect(CorvexCore.getUsersInformation).toHaveBeenCalledTimes(1);
    },
  );

  test("sends no request without a connection", () => {
    const { search, requests, CorvexCore } = createSearch();
    // The search reads this flag on each call, so a change after its creation takes effect.
    CorvexCore.slaveSocketConnected = false;
    search.getInitialMembers();
    expect(requests).toHaveLength(0);
  });
});
