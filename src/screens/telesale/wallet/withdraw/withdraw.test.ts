import { waitFor } from "@testing-library/react-native";
import { createWithdrawRequest } from "../../../../api/wallet";
import { EnglishTextTable } from "../../../../languages/EnglishTextTable";
import { prepareSandbox } from "../../../../testing/sandbox";
import { MoneyRequests } from "./MoneyRequests";
import { noteLines } from "./noteLines";
import { findFault, shownAmount, toRequest, typedAmount } from "./withdrawForm";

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
  ["1,234", "", "1,234"],
  ["1,", "50,000", "150,000"],
  ["12,", "", "12"],
  ["12.", "", "12"],
  ["abc", "", ""],
  ["0,500", "", "500"],
  ["0", "", "0"],
  // The first digit has gone, and another one is to come.
  ["", ",050,000", "050,000"],
  ["2", "050,000", "2,050,000"],
])("the amount %s|%s is shown as %s", (before, behind, shown) => {
  expect(shownAmount(typedAmount(before + behind, behind.length))).toBe(shown);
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

  test("that is entered but answered with an error is not sent again", async () => {
    const { token, requests } = await start();
    const fault = { path, method: "POST", status: 500, delay: 500, count: 1 };
    await sandbox.control("faults", fault);
    const answer = requests.create(request);
    await waitFor(async () => expect(await posted()).toBe(1));
    await createWithdrawRequest(token, request);
    expect(await answer).toBe(true);
  });

  test("is known again by an account number that the server has trimmed", async () => {
    const { requests } = await start();
    await sandbox.control("faults", { path, method: "POST", losesAnswer: true, count: 1 });
    expect(await requests.create({ ...request, bank_account_number: " 0129 " })).toBe(true);
  });

  test("that has arrived unnoticed and was cancelled since is sent again", async () => {
    const { token, requests } = await start();
    await sandbox.control("faults", { path, method: "POST", disconnect: true, count: 1 });
    expect(await requests.create(request)).toBe(false);
    await createWithdrawRequest(token, request);
    await sandbox.control("withdrawals", { username: "linh", status: 5 });
    expect(await requests.create(request)).toBe(true);
    expect(await posted()).toBe(3);
  });

  test("whose fate is unknown is still known after another one, and not called refused", async () => {
    const { token, requests } = await start();
    await sandbox.control("faults", { path, method: "POST", disconnect: true, count: 1 });
    expect(await requests.create(request)).toBe(false);
    await createWithdrawRequest(token, request);
    expect(await requests.create({ ...request, amount: "700000" })).toBe(true);
    await sandbox.control("faults", { path, method: "GET", disconnect: true, count: 1 });
    expect(await requests.create(request)).toBe(false);
    expect(await requests.create(request)).toBe(true);
    expect(await posted()).toBe(3);
  });
});
