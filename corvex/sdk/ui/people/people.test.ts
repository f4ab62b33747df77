import type { CorvexUserInfo } from "../../core/records/users";
import { MemberSearch } from "./MemberSearch";
import { getGroupedMembers, getSelectedRows, inMemberOrder, type MemberRow } from "./memberRows";

const person = (fullname: string, userId = 0): CorvexUserInfo => ({
  userId,
  corVexUserId: `u${userId}`,
  fullname,
  status: 1,
  lastVisitDate: 0,
});

const names = (rows: MemberRow[]) =>
  rows.map((row) => ("title" in row ? `[${row.title}]` : row.member.fullname));

test("users are grouped by first letter, with accented letters last", () => {
  const people = ["anh", "Anh", "Bình", "Đức", "7Up", ""].map((name) => person(name));
  expect(names(getGroupedMembers(people))).toEqual([
    ...["[7]", "7Up", "[A]", "Anh", "anh", "[B]", "Bình", "[UF]", "", "[Đ]", "Đức"],
  ]);
  expect(names(getSelectedRows([person("B"), person("A")], "Selected"))).toEqual(["[Selected]", "A", "B"]);
  expect(getSelectedRows([], "Selected")).toEqual([]);
});

test("a group lists its admin first, then the user of this device, then the others", () => {
  const members = [person("alice", 1), person("Carl", 2), person("Zed", 3), person("Bob", 4)];
  const group = { type: 0, groupId: 1, name: "", memberIds: [], members };
  const order = (adminId: number) => inMemberOrder({ ...group, adminId }, 3).map(({ fullname }) => fullname);
  expect(order(4)).toEqual(["Bob", "Zed", "Carl", "alice"]);
  expect(order(3)).toEqual(["Zed", "Bob", "Carl", "alice"]);
});

describe("a search for users", () => {
  const start = () => {
    const questions: { searchText: string; answer: (ids: unknown) => Promise<void> }[] = [];
    const getUsersInformation = jest.fn(async ({ corVexUserIds = [] as string[] }) => ({
      done: 1,
      list: corVexUserIds.map((id: string) => person(id)),
    }));
    const CorvexCore = { slaveSocketConnected: true, getUsersInformation };
    const getInitialMembers = ({ searchText }: { searchText: string }) =>
      new Promise<string[]>((resolve) => {
        const answer = async (ids: unknown) => {
          resolve(ids as string[]);
          for (let turn = 0; turn < 9; turn += 1) await null;
        };
        questions.push({ searchText, answer });
      });
    const search = new MemberSearch({ CorvexCore, Member: { getInitialMembers } } as never);
    const shown = () => search.getSnapshot().members.map(({ fullname }) => fullname);
    return { search, questions, shown, CorvexCore };
  };

  test("sends one more request, for the latest text, if the text changes during a request", async () => {
    const { search, questions, shown } = start();
    search.getInitialMembers();
    for (const text of ["a", "ab", "abc"]) search.onSearchTextChanged(text);
    expect(questions).toHaveLength(1);
    await questions[0]?.answer(["u1"]);
    expect(shown()).toEqual(["u1"]);
    await questions[1]?.answer(["u2", 3, "u4"]);
    expect(shown()).toEqual(["u2", "u4"]);
    expect(questions.map(({ searchText }) => searchText)).toEqual(["", "abc"]);
  });

  test.each([[[]], [[1, 2]], ["no list"], [null]])("finds no users if the response is %j", async (answer) => {
    const { search, questions, shown, CorvexCore } = start();
    search.getInitialMembers();
    await questions[0]?.answer(["u1"]);
    search.getInitialMembers();
    await questions[1]?.answer(answer);
    expect(shown()).toEqual([]);
    expect(CorvexCore.getUsersInformation).toHaveBeenCalledTimes(1);
  });

  test("sends no request without a connection", () => {
    const { search, questions, CorvexCore } = start();
    CorvexCore.slaveSocketConnected = false;
    search.getInitialMembers();
    expect(questions).toHaveLength(0);
  });
});
