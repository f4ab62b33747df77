/*
 * Tests the feed through real HTTP requests to a sandbox. Each test logs in as one or two agents
 * and passes the token of the chosen agent with every feed request, in the query for reading and
 * in the form for writing. This way, a post of one agent can be checked through the eyes of the
 * other. Tests find their own posts by the returned key, since other posts exist too.
 */
import { prepareTestClient } from "./testClient";

const { sendRequest, control, login, url } = prepareTestClient();

type Client = Awaited<ReturnType<typeof login>>;

const getFromFeed = (path: string, { user }: Client, fields: Record<string, string> = {}) =>
  sendRequest("GET", `/feed/api/${path}?${new URLSearchParams({ token: user.tessel_token, ...fields })}`);

/**
 * The fields are pairs and not an object, because a form may repeat a name: two photos are two
 * "image[]" entries. `fetch` sets the content type itself, as it has to contain the boundary of
 * the form.
 */
async function postToFeed(path: string, { user }: Client, fields: [string, string | Blob][]) {
  const form = new FormData();
  for (const [name, value] of [["token", user.tessel_token] as const, ...fields]) {
    form.append(name, value);
  }
  return (await fetch(url(`/feed/api/${path}`), { method: "POST", body: form })).json();
}

test("the pages of the feed contain every post exactly once and end with an empty page", async () => {
  const linh = await login("linh");
  const keys: string[] = [];
  // Each page returns the time from which the next one continues. If that time included the last
  // post again, its key would appear twice and the size of the set below would differ.
  let t = Date.now();
  for (;;) {
    const { feeds, lastpost } = await getFromFeed("feed/getfeeds", linh, { t: String(t) });
    if (!feeds.length) break;
    keys.push(...feeds.map(({ FeedKey }: { FeedKey: string }) => FeedKey));
    t = lastpost;
  }
  expect(new Set(keys).size).toBe(keys.length);
  expect(keys.length).toBe((await getFromFeed("feed/getfeeds", linh)).total);
});

test("another agent can like a post with two photos and comment on it", async () => {
  const [linh, nam] = [await login("linh"), await login("nam")];
  const photo = new Blob(["photo"], { type: "image/png" });
  const { feedkey, feeddata } = await postToFeed("feed/newfeed", linh, [
    ["content", "Chào <b>cả nhà</b>"],
    ["image[]", photo],
    ["image[]", photo],
  ]);
  // The tags typed by the agent must come back escaped, so that they are shown as text.
  expect(feeddata.Content.Content).toBe("<p>Chào &lt;b&gt;cả nhà&lt;/b&gt;</p>");
  expect(feeddata.Content.Image).toHaveLength(2);
  expect(await (await fetch(feeddata.Content.Image[1].url)).text()).toBe("photo");
  expect(feeddata.Comments).toEqual([]);

  expect(await postToFeed("feed/like", nam, [["feedkey", feedkey]])).toMatchObject({
    isYouLiked: true,
    LikesCount: 1,
  });
  const { key } = await postToFeed("feed/comment", nam, [
    ["feedkey", feedkey],
    ["comment", "Đẹp quá"],
  ]);
  const [latest] = (await getFromFeed("feed/getfeeds", linh)).feeds;
  expect(latest).toMatchObject({ FeedKey: feedkey, isYouLiked: false, LikesCount: 1, CommentCount: 1 });
  expect(latest.Comments[key]).toMatchObject({ UserFullName: nam.user.fullname, Comment: "Đẹp quá" });
  // A second like from the same agent takes the first one back, so the count falls from 1 to 0.
  expect(await postToFeed("feed/like", nam, [["feedkey", feedkey]])).toMatchObject({ LikesCount: 0 });
});

test("a note on a call is shown only with that call, and only to the agent who made the call", async () => {
  const [linh, nam] = [await login("linh"), await login("nam")];
  const [call] = (await linh.get(`/jobs/101/calls?limit=1&status=success`)).calls.data;
  // The same tags serve as form fields when posting and as query fields when reading, so the
  // numbers become strings.
  const noteTags = { convoid: "job", moduleid: String(call.job_id), recordid: String(call.id) };
  const { feedkey } = await postToFeed("feed/newfeed", linh, [
    ["content", "Khách hẹn thứ bảy"],
    ["ispublic", "0"],
    ...Object.entries(noteTags),
  ]);
  const getFeedKeys = async (reader: Client, fields = {}) =>
    (await getFromFeed("feed/getfeeds", reader, fields)).feeds.map(
      ({ FeedKey }: { FeedKey: string }) => FeedKey,
    );
  expect(await getFeedKeys(linh, noteTags)).toContain(feedkey);
  expect(await getFeedKeys(linh)).not.toContain(feedkey);
  // One tag without the other two must not reveal the note either.
  expect(await getFeedKeys(linh, { convoid: "job" })).not.toContain(feedkey);
  expect(await getFeedKeys(nam, noteTags)).toEqual([]);
  expect(await getFromFeed("feed/viewfeed", nam, { feedkey })).toMatchObject({ success: false });
});

test("the feed rejects an invalid token, and a banner links to an existing post", async () => {
  const linh = await login("linh");
  expect(await sendRequest("GET", "/feed/api/user/info?token=")).toMatchObject({ success: false });
  expect(await getFromFeed("user/info", linh)).toMatchObject({
    success: true,
    data: { UserID: linh.user.uid },
  });
  const { data } = await linh.get("/banners?section=krl-home-banner");
  const { extra } = data.data.find(({ action }: { action: string }) => action === "social");
  expect(await getFromFeed("feed/viewfeed", linh, { feedkey: extra })).toMatchObject({ success: true });
  expect(JSON.stringify(await control("received"))).not.toContain(linh.user.tessel_token);
});
