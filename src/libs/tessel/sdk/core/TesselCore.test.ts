/*
 * Checks how TesselCore handles tokens and invalid parameters, against a sandbox in the role of
 * the service. The sandbox can delay or spoil replies, so that a reply arrives after its token has
 * been replaced or dropped. It also records requests, which shows whether a check was repeated or
 * a post was sent.
 */
import { Config } from "../../../../Config";
import { prepareSandbox } from "../../../../testing/sandbox";
import { TesselCore } from "./TesselCore";

const sandbox = prepareSandbox();

const createCore = () => new TesselCore({ rootUrl: Config.TESSEL.CONFIG.ROOT_URL });
const getToken = async (username: "linh" | "nam") => ({
  token: (await sandbox.login(username)).user.tessel_token,
});
const failureWith = (code: string) => expect.objectContaining({ code });

test("only the latest token is used, and none after a logout", async () => {
  const core = createCore();
  const [linh, nam] = [await getToken("linh"), await getToken("nam")];
  const onToken = jest.fn();
  core.EventEmitter.addListener("EVENT_NAME_TOKEN_NEW", onToken);

  // The reply for linh takes about 300 ms, while nam's check starts after 100 ms and is not
  // delayed. The late reply must neither replace user 1002 nor emit a second event.
  await sandbox.control("faults", { path: "/user/info", delay: 300, count: 1 });
  const outdatedCheck = expect(core.setToken(linh)).rejects.toEqual(failureWith("ERR_NOT_AUTHENTICATED"));
  // Makes sure that the request for the first token arrives first, because the sandbox delays only one request.
  await new Promise((resolve) => setTimeout(resolve, 100));
  await core.setToken(nam);
  await outdatedCheck;
  expect(core.connectedUser?.UserID).toBe(1002);
  expect(onToken).toHaveBeenCalledTimes(1);

  await sandbox.control("faults", { path: "*", delay: 200 });
  const like = expect(core.feedLike({ feedkey: "cho-phien-thang-nay" })).rejects.toEqual(
    failureWith("ERR_NOT_AUTHENTICATED"),
  );
  const check = expect(core.setToken(linh)).rejects.toEqual(failureWith("ERR_NOT_AUTHENTICATED"));
  // Runs before the delayed replies arrive. The like then finds a changed accessToken, and the
  // check finds that newToken is null.
  core.forgetToken();
  await Promise.all([like, check]);
  expect([core.accessToken, core.connectedUser]).toEqual(["", null]);
  await expect(core.waitForUser()).rejects.toEqual(failureWith("ERR_NOT_AUTHENTICATED"));
});

test("a token is checked again if there was no valid response, but not if it was rejected", async () => {
  const core = createCore();
  const linh = await getToken("linh");
  await sandbox.control("faults", { path: "/user/info", reply: "no JSON", count: 1 });
  await expect(core.setToken(linh)).rejects.toEqual(failureWith("ERR_HTTP_REQUEST"));
  await core.waitForUser();
  expect(core.connectedUser?.UserID).toBe(1001);

  const coreWithWrongToken = createCore();
  await expect(coreWithWrongToken.setToken({ token: "wrong" })).rejects.toEqual(
    failureWith("ERR_UNEXPECTED_RECEIVED_DATA"),
  );
  await expect(coreWithWrongToken.waitForUser()).rejects.toEqual(failureWith("ERR_NOT_AUTHENTICATED"));
  // Two checks of linh's token and one of the wrong token. A fourth would mean that waitForUser
  // had sent the rejected token again.
  expect(await sandbox.received("/user/info")).toHaveLength(3);
});

test.each([
  [{ content: "" }, "content is required"],
  [{ content: 5 }, "content must be string"],
  [{ content: "a", islike: "1" }, "islike must be either 0, 1"],
  [{ content: "a", recordid: [1] }, "recordid must be number || string"],
])("the invalid post %j is not sent", async (post, reason) => {
  const core = createCore();
  // Without an accepted token, feedNew would reject before it validates the post.
  await core.setToken(await getToken("linh"));
  await expect(core.feedNew(post as never)).rejects.toEqual({
    code: "ERR_UNEXPECTED_SEND_DATA",
    message: `Feed new fail, ${reason}`,
  });
  expect(await sandbox.received("/feed/newfeed")).toEqual([]);
});
