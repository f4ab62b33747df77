import { createWithdrawRequest } from "../../../../api/wallet";
import { EnglishTextTable } from "../../../../languages/EnglishTextTable";
import { prepareSandbox } from "../../../../testing/sandbox";
import { MoneyRequests } from "./MoneyRequests";
import { noteLines } from "./noteLines";
import { findFault, toRequest } from "./withdrawForm";

const filled = {
  bankName: "Lúa Vàng",
  bankBranch: "Bến Nước",
  accountName: "LINH",
  accountNumber: "0129",
  amount: "600000",
};

test.each([
  [{}, null],
  [{ bankName: "", amount: "" }, "Bank name can't be left blank"],
  [{ accountNumber: "" }, "Account number can't be left blank"],
  [{ amount: "" }, "Amount can't be left blank"],
  [{ amount: "500000" }, null],
  [{ amount: "0" }, "Amount must be larger than 500,000"],
  [{ amount: "499999" }, "Amount must be larger than 500,000"],
  [{ amount: "525000" }, "Amount must be multiple of 50,000"],
  [{ amount: "abc" }, "Amount must be multiple of 50,000"],
  [{ amount: "1000000" }, null],
  [{ amount: "1050000" }, "You only have 1,000,000"],
])("a form with %j: %s", (changes, fault) => {
  expect(findFault({ ...filled, ...changes }, 1000000, EnglishTextTable)).toBe(fault);
});

test.each([
  ['{"a":"x","b":"","c":"y"}', ["x", "y"]],
  ['{"2":"second","1":"first"}', ["first", "second"]],
  ['["x",null,7]', ["x", "7"]],
  ["{}", []],
  ['"x"', []],
  ["not JSON", []],
  [null, []],
])("the note %s has the lines %j", (note, lines) => {
  expect(noteLines(note)).toEqual(lines);
});

describe("a request for money", () => {
  const sandbox = prepareSandbox();
  const request = toRequest(filled);
  const path = "/withdraw_request";
  const posted = async () =>
    (await sandbox.received(path)).filter(({ method }: { method: string }) => method === "POST").length;
  const start = async () => {
    const { token, user } = await sandbox.login("linh");
    return { token, requests: new MoneyRequests(token, user.uid) };
  };

  test("may be made again after it has arrived", async () => {
    const { requests } = await start();
    expect(await requests.create(request)).toBe(true);
    expect(await requests.create(request)).toBe(true);
    expect(await posted()).toBe(2);
  });

  test("is refused when the server says so, and not sent when it cannot be reached", async () => {
    const { requests } = await start();
    await expect(requests.create({ ...request, amount: "1" })).rejects.toThrow("refused");
    await sandbox.control("faults", { path, method: "GET", disconnect: true, count: 1 });
    await expect(requests.create(request)).rejects.toThrow();
    expect(await posted()).toBe(1);
  });

  test("that arrives after its answer was given up is not sent again", async () => {
    const { token, requests } = await start();
    await sandbox.control("faults", { path, method: "POST", disconnect: true, count: 1 });
    expect(await requests.create(request)).toBe(false);
    await createWithdrawRequest(token, request);
    expect(await requests.create(request)).toBe(true);
    expect(await posted()).toBe(2);
  });
});
