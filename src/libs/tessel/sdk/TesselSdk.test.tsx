/*
 * Renders the SDK's feed components against a sandbox service and checks the screen, the alerts
 * and the requests that the service received. A test logs in through `connect`, usually by way of
 * `renderFeed`, then scripts failures per path with `sandbox.control("faults", ...)` and counts
 * requests with `sandbox.received`. The order matters: a fault has to be set before the press or
 * render that should meet it. The tests share the spy on `Alert.alert` and the sample posts of the
 * sandbox, whose likes and comments are the base of the expected numbers.
 */
import NetInfo from "@react-native-community/netinfo";
import { act, fireEvent, screen, waitFor } from "@testing-library/react-native";
import { Alert } from "kit/layers/alert";
import { RefreshControl } from "kit/platform/input/RefreshControl";
import { type ReactElement, useState } from "react";
import { Button, FlatList, Image, StyleSheet } from "react-native";
import { createTesselSdk } from "../../../common/createTesselSdk";
import { createAppStore } from "../../../store/createAppStore";
import { renderScreen } from "../../../testing/renderScreen";
import { prepareSandbox } from "../../../testing/sandbox";
import type { TesselSdk } from "./TesselSdk";

const sandbox = prepareSandbox();
const alerts = jest.spyOn(Alert, "alert").mockReturnValue(() => {});
// The spy lives as long as the file, so its calls would add up. Clearing them lets a test count
// its own alerts or expect none.
beforeEach(() => alerts.mockClear());

/**
 * The sandbox's sample post by user 1002, with 12 likes and 4 comments. Expected labels such as
 * "Liked: 13" or "Comments: 5" are counted from there.
 */
const post = { feedkey: "cho-phien-thang-nay" };
const callReference = { convoid: "job", moduleid: 101, recordid: 7 };
/**
 * The same reference as it reaches the service, where numbers have become text: 101 arrives as
 * "101".
 */
const sentCallReference = { convoid: "job", moduleid: "101", recordid: "7" };

/** Creates an SDK for an agent who is logged in. */
async function connect(username: "linh" | "nam"): Promise<TesselSdk> {
  const { user } = await sandbox.login(username);
  // A new store and SDK for each call, so two agents can be active in one test without sharing
  // state or events.
  const sdk = createTesselSdk(createAppStore());
  await sdk.setToken({ token: user.tessel_token });
  return sdk;
}

/** Renders a component of Linh's SDK. */
async function renderFeed(renderComponent: (sdk: TesselSdk) => ReactElement) {
  // The token is set before the first render, so the component starts with a logged-in agent. The
  // test of a list without a token therefore does not use this function.
  const sdk = await connect("linh");
  const view = renderScreen(renderComponent(sdk));
  // Waits for the state updates of the first render.
  await act(async () => {});
  return { sdk, ...view };
}

/**
 * `getByRole` throws if no button or more than one has the name. Where a label appears on several
 * components, the tests use `findAllByRole` and pick one.
 */
const press = (name: string) => fireEvent.press(screen.getByRole("button", { name }));

/** The texts and pictures on the screen in their order. Pictures of the service are listed with their path. */
function getContent(node: ReturnType<typeof screen.toJSON> | string = screen.toJSON()): string[] {
  // The tree is walked recursively: null is an empty render, a string is a text, and an array
  // holds siblings.
  if (node === null) return [];
  if (typeof node === "string") return [node];
  if (Array.isArray(node)) return node.flatMap(getContent);
  const { uri, testUri } = node.props.source ?? {};
  // A picture with a `uri` loses everything up to its port, which leaves a path such as
  // "/pictures/feed-market.png". A bundled picture has a `testUri` instead, of which the file name
  // remains, such as "like.png".
  const picture = uri ? decodeURIComponent(uri).replace(/.*:\d+/, "") : testUri?.replace(/.*\//, "");
  // A node's own picture comes before its children, which keeps the result in the order of the
  // tree.
  return [...(picture ? [picture] : []), ...(node.children ?? []).flatMap(getContent)];
}

const avatar = (userId: number) => `/api/v1/user/${userId}/avatar`;

test("a post shows its author, age, pictures, counts and comments, and the ages stay up to date", async () => {
  await renderFeed((sdk) => sdk.renderFeedDetailsComponent(post));
  await screen.findByText(/Chị nhớ giọng Linh liền/);
  const comment = (userId: number, name: string, text: string, minutes: number, likes: number) => {
    const age = `${minutes} minutes ago`;
    return [avatar(userId), name, text, age, "like.png", `${likes}`];
  };
  // The whole array is compared, so an additional text or icon fails the test just like a missing
  // one. The comments run from the oldest, 21 minutes, to the newest, 8 minutes.
  expect(getContent()).toEqual([
    avatar(1002),
    "Phạm Hoài Nam",
    "25 minutes ago",
    expect.stringMatching(/^Hôm qua nhóm mình đi chợ phiên.*Chị nhớ giọng Linh liền!$/),
    "/pictures/feed-market.png",
    ...["Hồ Hải Yến and 16 other", "like.png", "12", "comment.png", "4"],
    ...comment(1007, "Hồ Hải Yến", "Lần sau rủ em với!", 21, 3),
    ...comment(1001, "Trần Thùy Linh", "Chị ấy còn tặng cả nhóm hai ký cam.", 18, 6),
    ...comment(1003, "Lê Thu Thảo", "Vui quá ạ.", 12, 0),
    ...comment(1002, "Phạm Hoài Nam", "Tháng sau đi tiếp nhé cả nhà.", 8, 2),
    "emoji.png",
    "send.png",
  ]);

  const { now } = Date;
  // The real `now` is saved first, because calling `Date.now()` inside its own replacement would
  // recurse endlessly. One hour later the post is 85 minutes old and the comments are 81, 78, 72
  // and 68 minutes old, so all five ages read "1 hour ago".
  const clock = jest.spyOn(Date, "now").mockImplementation(() => now() + 3_600_000);
  // Nothing is pressed or rendered anew here: the components have to notice the passing of time
  // themselves.
  await waitFor(() => expect(screen.getAllByText("1 hour ago")).toHaveLength(5));
  clock.mockRestore();
});

test("a double press sends a post only once, and the form keeps the text until the post is stored", async () => {
  const onNewFeed = jest.fn();
  await renderFeed((sdk) => sdk.renderNewFeedComponent({ onNewFeed, ...callReference, ispublic: 0 }));
  const input = await screen.findByLabelText("What is in your mind?");
  press("Share");
  expect(alerts).toHaveBeenLastCalledWith("Error", "Feed content can't not be left blank", expect.anything());

  fireEvent.changeText(input, "Chào cả nhà");
  // Only one request fails. If the second press were sent too, it would succeed and store the
  // post, and the count of requests below would be wrong.
  await sandbox.control("faults", { path: "/feed/newfeed", reply: { success: false }, count: 1 });
  press("Share");
  press("Share");
  await waitFor(() => expect(alerts).toHaveBeenLastCalledWith("Error", "New feed fail", expect.anything()));
  expect(input.props.value).toBe("Chào cả nhà");

  press("Share");
  await waitFor(() => expect(onNewFeed).toHaveBeenCalledTimes(1));
  expect(screen.getByLabelText("What is in your mind?").props.value).toBe("");
  const requests = await sandbox.received("/feed/newfeed");
  // The press on the empty form sends nothing, the double press sends one request that fails, and
  // the last press sends the one that is stored.
  expect(requests).toHaveLength(2);
  // `ispublic: 0` has to arrive as "0". A check for truthiness on the way would drop it.
  expect(requests[1].body).toEqual({ content: "Chào cả nhà", ...sentCallReference, ispublic: "0" });
});

test("after a lost response, the post is found among the user's posts and not sent again", async () => {
  const onNewFeed = jest.fn();
  await renderFeed((sdk) => sdk.renderNewFeedComponent({ onNewFeed }));
  fireEvent.changeText(await screen.findByLabelText("What is in your mind?"), "Chào cả nhà");
  // With `losesAnswer` the service stores the post, but the response does not arrive. With
  // `disconnect`, used in other tests, the post is not stored either.
  await sandbox.control("faults", { path: "/feed/newfeed", losesAnswer: true });
  press("Share");
  await waitFor(() => expect(onNewFeed).toHaveBeenCalledTimes(1));
  // `toContain` allows the stored content to hold more than the typed text.
  expect(onNewFeed.mock.lastCall[0].feeddata.Content.Content).toContain("Chào cả nhà");

  // The first post is confirmed now, so sharing the same text again creates a second post.
  fireEvent.changeText(screen.getByLabelText("What is in your mind?"), "Chào cả nhà");
  press("Share");
  await waitFor(() => expect(onNewFeed).toHaveBeenCalledTimes(2));
  // One request for each of the two shares: a lost response leads to a search in the list, not to
  // a second request.
  expect(await sandbox.received("/feed/newfeed")).toHaveLength(2);
  expect(alerts).not.toHaveBeenCalled();
});

test("if the list of posts cannot be loaded, a new post is sent, but a post without a response is not resent", async () => {
  const onNewFeed = jest.fn();
  await renderFeed((sdk) => sdk.renderNewFeedComponent({ onNewFeed }));
  const input = await screen.findByLabelText("What is in your mind?");
  const share = (content: string) => {
    fireEvent.changeText(input, content);
    // Clearing the alerts on each share lets `waitForAlert` expect exactly one, whatever earlier
    // attempts reported.
    alerts.mockClear();
    press("Share");
  };
  const waitForAlert = () => waitFor(() => expect(alerts).toHaveBeenCalledTimes(1));
  // Four failures keep the list unreadable during the first post and the first two attempts at the
  // second one. The third attempt can read it again and finds the post.
  await sandbox.control("faults", { path: "/feed/getfeeds", reply: { success: false }, count: 4 });
  share("Chào cả nhà");
  await waitFor(() => expect(onNewFeed).toHaveBeenCalledTimes(1));

  await sandbox.control("faults", { path: "/feed/newfeed", losesAnswer: true, count: 1 });
  // The angle brackets check that a text with markup characters is still recognised in the stored
  // post.
  share("Hẹn <mai> nhé");
  await waitForAlert();
  share("Hẹn <mai> nhé");
  await waitForAlert();
  share("Hẹn <mai> nhé");
  await waitFor(() => expect(onNewFeed).toHaveBeenCalledTimes(2));
  // "Chào cả nhà" was sent once and "Hẹn <mai> nhé" once, although the latter was shared three
  // times.
  expect(await sandbox.received("/feed/newfeed")).toHaveLength(2);
  // The latest posts are also found if the phone's clock is behind the server's.
  const inAnHour = Date.now() + 3_600_000;
  for (const { query } of await sandbox.received("/feed/getfeeds")) {
    expect(Number(query.t)).toBeGreaterThan(inAnHour);
  }

  // An earlier post is not taken for one that the service has not received.
  for (const [listFault, content] of [
    [{ disconnect: true }, "Hẹn <mai> nhé"],
    [{ reply: { success: false } }, "Hẹn tuần sau"],
  ] as const) {
    // Both the list and the new post fail once. In the first case a post with the same text exists
    // from before, and in the second the text is new. Both must end in an alert.
    await sandbox.control("faults", { path: "/feed/getfeeds", ...listFault, count: 1 });
    await sandbox.control("faults", { path: "/feed/newfeed", disconnect: true, count: 1 });
    share(content);
    await waitForAlert();
  }
  // Still the two calls from above, so neither unsent post was reported as stored.
  expect(onNewFeed).toHaveBeenCalledTimes(2);
});

test("a post that is stored after its form was closed is added to the lists, and `onNewFeed` does not run", async () => {
  const onNewFeed = jest.fn();
  const { sdk, unmount } = await renderFeed((sdk) => sdk.renderNewFeedComponent({ onNewFeed }));
  fireEvent.changeText(await screen.findByLabelText("What is in your mind?"), "Chào cả nhà");
  await sandbox.control("faults", { path: "/feed/newfeed", delay: 200 });
  press("Share");
  // The listener is added before the form is closed, so the event cannot be missed. The delay of
  // 200 ms keeps the request open until then.
  const stored = new Promise((resolve) => sdk.EventEmitter.addListener("EVENT_NAME_FEED_NEW", resolve));
  unmount();
  await stored;
  expect(onNewFeed).not.toHaveBeenCalled();
});

test("the input keeps a comment until it is stored", async () => {
  await renderFeed((sdk) => sdk.renderFeedDetailsComponent(post));
  const input = await screen.findByLabelText("Write something here");
  fireEvent.changeText(input, "Vui quá");
  // Refreshes the comments while a text is in the input. The same `input` element is read further
  // down, so it has to survive the time in which "Loading..." is shown.
  act(() => screen.UNSAFE_getAllByType(RefreshControl)[0]?.props.onRefresh());
  await screen.findByText("Loading...");
  await screen.findByText("Lần sau rủ em với!");
  await sandbox.control("faults", { path: "/feed/comment", reply: { success: false }, count: 1 });
  press("Send");
  press("Send");
  await waitFor(() =>
    expect(alerts).toHaveBeenLastCalledWith("Error", "New comment fail", expect.anything()),
  );
  expect(input.props.value).toBe("Vui quá");
  press("Send");
  // This finds the comment in the list, since the value of an input is a prop and not a text on
  // the screen.
  await screen.findByText("Vui quá");
  expect(input.props.value).toBe("");
  // One failed request for the double press and one that was stored.
  expect(await sandbox.received("/feed/comment")).toHaveLength(2);

  // If the request is lost, neither an earlier comment nor a colleague's new one is taken for the sent comment.
  const nam = await connect("nam");
  // Nam's comment goes through another SDK, so Linh's screen gets no event and does not know it
  // yet.
  await nam.TesselCore.feedComment({ ...post, comment: "Vui thiệt" });
  fireEvent.changeText(input, "Hẹn tháng sau");
  alerts.mockClear();
  // This comment is not stored, so an alert is required. The next fault stores it and loses only
  // the response, so the comment must appear.
  await sandbox.control("faults", { path: "/feed/comment", disconnect: true, count: 1 });
  press("Send");
  await waitFor(() => expect(alerts).toHaveBeenCalledTimes(1));
  await sandbox.control("faults", { path: "/feed/comment", losesAnswer: true, count: 1 });
  press("Send");
  await screen.findByText("Hẹn tháng sau");
  // The 4 sample comments, "Vui quá", Nam's "Vui thiệt" and a single "Hẹn tháng sau" make 7.
  screen.getByRole("button", { name: "Comments: 7" });
  expect(input.props.value).toBe("");
});

test("likes and comments appear on all screens at once, and errors are reported", async () => {
  const onFeedPressed = jest.fn();
  // Both components belong to one SDK and share its events. The list is rendered first, so index 0
  // of a repeated button is the one in the list.
  await renderFeed((sdk) => (
    <>
      {sdk.renderFeedsListComponent({ onFeedPressed })}
      {sdk.renderFeedDetailsComponent(post)}
    </>
  ));
  await waitFor(() => expect(screen.getAllByText("Hồ Hải Yến and 16 other")).toHaveLength(2));
  const buttons = (name: string) => screen.findAllByRole("button", { name });
  fireEvent.press((await buttons("Comments: 4"))[0]);
  expect(onFeedPressed).toHaveBeenCalledWith(expect.objectContaining({ FeedKey: post.feedkey }));

  // `count` is the number of places that show the new label. The post is in the list and in the
  // details, hence 2, while the comment with 6 likes is only in the details, hence 1.
  for (const [path, like, liked, count, error] of [
    ["like", "Like: 12", "Liked: 13", 2, "Like feed fail"],
    ["likecomment", "Like: 6", "Liked: 7", 1, "Like comment fail"],
  ] as const) {
    await sandbox.control("faults", { path: `/feed/${path}`, reply: { success: false }, count: 1 });
    fireEvent.press((await buttons(like))[0]);
    await waitFor(() => expect(alerts).toHaveBeenLastCalledWith("Error", error, expect.anything()));
    // After the failure the button must offer "Like" with the old number again, otherwise it would
    // not be found here.
    fireEvent.press((await buttons(like))[0]);
    expect(await buttons(liked)).toHaveLength(count);
  }
  press("Send");
  expect(alerts).toHaveBeenLastCalledWith("Error", "Comment text can't be left blank", expect.anything());
  fireEvent.changeText(screen.getByLabelText("Write something here"), "Vui quá");
  press("Send");
  expect(await buttons("Comments: 5")).toHaveLength(2);
});

test("the list is empty without a token, loads after `setToken`, and belongs to the next agent after another one", async () => {
  const { user } = await sandbox.login("linh");
  const sdk = createTesselSdk(createAppStore());
  renderScreen(sdk.renderFeedsListComponent({ onFeedPressed: () => {} }));
  await screen.findByText("No feed");
  // No button at all also means no "Try again": a missing token counts as an empty list, not as an
  // error.
  expect(screen.queryByRole("button")).toBeNull();
  await act(async () => sdk.setToken({ token: user.tessel_token }));
  await screen.findByText("Hồ Hải Yến and 16 other");
  press("Like: 12");
  await screen.findByRole("button", { name: "Liked: 13" });
  const nextAgent = (await sandbox.login("nam")).user;
  await act(async () => sdk.setToken({ token: nextAgent.tessel_token }));
  // The number includes Linh's like, but the label is "Like" and not "Liked", because Nam has not
  // liked the post himself.
  await screen.findByRole("button", { name: "Like: 13" });
});

test("the list loads older posts at its end and shows a new post first", async () => {
  const { sdk } = await renderFeed((sdk) => sdk.renderFeedsListComponent({ onFeedPressed: () => {} }));
  const question = "Tuần này ai trực tối thứ năm?";
  await screen.findByText(question);
  const olderPost = [avatar(1002), "Phạm Hoài Nam", "2 days ago", question];
  // Joining both arrays checks that these items follow each other without a gap somewhere in the
  // longer list.
  expect(getContent().join()).toContain([...olderPost, "like.png", "0", "comment.png", "0"].join());
  const rows = () => screen.UNSAFE_getByType(FlatList).props.data;
  const oldest = rows().at(-1).PostedAt;
  // The test calls the handler itself instead of scrolling. The page of 10 posts grows to 20, and
  // index 10, the first post of the second page, must be older than the last one of the first
  // page.
  act(() => screen.UNSAFE_getByType(FlatList).props.onEndReached());
  await waitFor(() => expect(rows()).toHaveLength(20));
  expect(rows()[10].PostedAt).toBeLessThan(oldest);

  const nam = await connect("nam");
  // Posted through Nam's SDK, so only a refresh can bring it into Linh's list.
  const { data: colleaguesPost } = await act(() => nam.TesselCore.feedNew({ content: "Chào cả nhà" }));
  act(() => screen.UNSAFE_getByType(RefreshControl).props.onRefresh());
  await waitFor(() => expect(rows()[0].FeedKey).toBe(colleaguesPost.feedkey));

  const { data: ownPost } = await act(() => sdk.TesselCore.feedNew({ content: "Hẹn mai nhé" }));
  // The first event is for a post that the list already contains, as after a refresh while the post was being sent.
  for (const { feedkey: FeedKey, feeddata: data } of [colleaguesPost, ownPost]) {
    // The events are emitted by hand because the posts were created directly with `feedNew` and
    // not through the form.
    act(() => sdk.EventEmitter.emit("EVENT_NAME_FEED_NEW", { FeedKey, data }));
  }
  const keys = rows().map(({ FeedKey }: { FeedKey: string }) => FeedKey);
  expect(keys.slice(0, 2)).toEqual([ownPost.feedkey, colleaguesPost.feedkey]);
  // The refreshed page has 10 posts including Nam's. His event adds nothing, and Linh's own post
  // makes 11.
  expect(keys).toHaveLength(11);
});

test("the post contains the remaining photos, even those that are removed while it is being sent", async () => {
  const onNewFeed = jest.fn();
  // The content of each file is its name, so the downloaded files tell which photos were sent.
  const photo = (name: string) => ({ name, type: "image/png", uri: `data:,${name}`, width: 1, height: 1 });
  const image = [photo("a.png"), photo("b.png"), photo("c.png")];
  const onDraftChanged = jest.fn();
  await renderFeed((sdk) => sdk.renderNewFeedComponent({ onNewFeed, onDraftChanged, image }));
  const input = await screen.findByLabelText("What is in your mind?");
  expect(getContent()).toContain(avatar(1001));
  // Photos alone make a draft, as no text has been entered yet.
  expect(onDraftChanged).toHaveBeenLastCalledWith(true);
  fireEvent.changeText(input, "Chào cả nhà");
  // The numbers count the photos that are left. This removes a.png; during the request, number 2
  // is c.png and then number 1 is b.png.
  press("Remove image 1");
  await sandbox.control("faults", { path: "/feed/newfeed", delay: 200 });
  press("Share");
  press("Remove image 2");
  press("Remove image 1");
  expect(screen.queryByRole("button", { name: /^Remove/ })).toBeNull();
  await waitFor(() => expect(onNewFeed).toHaveBeenCalledTimes(1));
  const { Image } = onNewFeed.mock.lastCall[0].feeddata.Content;
  const files = Image.map(async ({ url }: { url: string }) => (await fetch(url)).text());
  expect(await Promise.all(files)).toEqual(["b.png", "c.png"]);
});

test.each([
  ["with", true],
  ["without", false],
])(
  "%s user data, posts are shown, and a colleague's post is not taken for the sent one",
  async (_, hasData) => {
    const nam = await connect("nam");
    // Set between the two logins, so Nam connects with user data and Linh without.
    if (!hasData) await sandbox.control("faults", { path: "/user/info", reply: { success: true } });
    const onNewFeed = jest.fn();
    await renderFeed((sdk) => (
      <>
        {sdk.renderFeedsListComponent({ onFeedPressed: () => {} })}
        {sdk.renderNewFeedComponent({ onNewFeed, content: "Chào cả nhà" })}
      </>
    ));
    await screen.findByText("Hồ Hải Yến and 16 other");

    await sandbox.control("faults", { path: "/feed/newfeed", delay: 300, disconnect: true, count: 1 });
    press("Share");
    // Waits until the request has arrived, so that Nam's post is created during the 300 ms before
    // the connection breaks. It is then the newest post when Linh's request fails.
    await waitFor(async () => expect(await sandbox.received("/feed/newfeed")).toHaveLength(1));
    await nam.TesselCore.feedNew({ content: "Hẹn mai nhé" });
    await waitFor(() => expect(alerts).toHaveBeenLastCalledWith("Error", "New feed fail", expect.anything()));
    press("Share");
    await waitFor(() => expect(onNewFeed).toHaveBeenCalledTimes(1));
    expect(onNewFeed.mock.lastCall[0].feeddata.Content.Content).toContain("Chào cả nhà");
  },
);

test("the list accepts a cursor that the service sends as text", async () => {
  const feeds = [{ FeedKey: "a", UserID: 1002, PostedAt: 1, Content: { Content: "Chào" } }];
  // The cursor is the current time, so the sample posts are all older and come with the second
  // request, which the fault no longer covers.
  const reply = { success: true, feeds, lastpost: String(Date.now()) };
  await sandbox.control("faults", { path: "/feed/getfeeds", reply, count: 1 });
  await renderFeed((sdk) => sdk.renderFeedsListComponent({ onFeedPressed: () => {} }));
  await screen.findByText("Chào");
  act(() => screen.UNSAFE_getByType(FlatList).props.onEndReached());
  await screen.findByText("Hồ Hải Yến and 16 other");
});

test("posts without an author, pictures, their size or comments are shown", async () => {
  const basePost = {
    UserID: 1002,
    UserFullName: "Phạm Hoài Nam",
    PostedAt: 1,
    isYouLiked: false,
    LikesCount: 3,
  };
  const uri = "https://a.vn/wide.png";
  jest.spyOn(Image, "getSize").mockImplementation((_uri, onSize) => onSize?.(1200, 300) as never);
  // Post "a" has an empty author and neither pictures nor comments, "b" has null for both, and "c"
  // has a picture without a size.
  const feeds = [
    { ...basePost, FeedKey: "a", UserID: "", Content: { Content: "Chỉ có chữ" } },
    { ...basePost, FeedKey: "b", Content: { Content: "Vẫn vậy", Image: null }, Comments: null },
    { ...basePost, FeedKey: "c", Content: { Content: "Ảnh rộng", Image: [{ url: uri }] } },
  ];
  await sandbox.control("faults", { path: "/feed/getfeeds", reply: { success: true, feeds, lastpost: 1 } });
  await sandbox.control("faults", { path: "/feed/viewfeed", reply: { success: true, feed: feeds[1] } });
  await renderFeed((sdk) => (
    <>
      {sdk.renderFeedsListComponent({ onFeedPressed: () => {}, ...callReference })}
      {sdk.renderFeedDetailsComponent({ feedkey: "b" })}
    </>
  ));
  await waitFor(() => expect(screen.getAllByText("Vẫn vậy")).toHaveLength(2));
  expect(screen.getByText("Chỉ có chữ")).toBeTruthy();
  // Three posts in the list and one in the details. Missing comments and null both count as 0.
  expect(screen.getAllByRole("button", { name: "Comments: 0" })).toHaveLength(4);
  // The service has not sent the size of this picture.
  const picture = screen.UNSAFE_getByProps({ uri });
  // The size comes from the mocked `getSize`: 1200 / 300 gives the ratio 4.
  await waitFor(() => {
    const { width, height } = StyleSheet.flatten(picture.parent?.props.style);
    expect(width / height).toBe(4);
  });
  const [{ query }] = await sandbox.received("/feed/getfeeds");
  expect(query).toEqual({ t: expect.stringMatching(/^\d{13}$/), ...sentCallReference });
});

test("a picture that failed to load is retried when its post or the network changes", async () => {
  // Earlier tests registered listeners on the same mock. Clearing it leaves only those of this
  // render for the loop below.
  const listenToNetwork = jest.mocked(NetInfo.addEventListener).mockClear();
  await renderFeed((sdk) => sdk.renderFeedDetailsComponent(post));
  await screen.findByText("Lần sau rủ em với!");
  // Only pictures with a `uri` are counted, which leaves out bundled icons such as "like.png".
  const pictures = () => screen.UNSAFE_getAllByType(Image).filter(({ props }) => props.source.uri);
  const before = pictures().length;
  fireEvent(pictures()[0], "error");
  expect(pictures()).toHaveLength(before - 1);
  press("Like: 12");
  await screen.findByRole("button", { name: "Liked: 13" });
  expect(pictures()).toHaveLength(before);

  fireEvent(pictures()[0], "error");
  expect(pictures()).toHaveLength(before - 1);
  for (const [onChange] of listenToNetwork.mock.calls) {
    // Two different types in a row guarantee a change, whichever network was assumed before.
    for (const type of ["wifi", "cellular"]) onChange({ type } as never);
  }
  await waitFor(() => expect(pictures()).toHaveLength(before));
});

/** A post, with a button that replaces it by an unknown one. */
function PostScreen({ sdk }: { sdk: TesselSdk }) {
  // The key is state of the parent, so the details component stays mounted and receives another
  // `feedkey` as a prop.
  const [feedkey, setFeedKey] = useState(post.feedkey);
  return (
    <>
      <Button title="Another post" onPress={() => setFeedKey("no-such-post")} />
      {sdk.renderFeedDetailsComponent({ feedkey })}
    </>
  );
}

test("a failed request shows an error and can be retried, an empty list can be pulled down, and another post replaces the shown one", async () => {
  await sandbox.control("faults", { path: "/feed/getfeeds", reply: { success: false }, count: 1 });
  await renderFeed((sdk) => sdk.renderFeedsListComponent({ onFeedPressed: jest.fn() }));
  expect(await screen.findByText("Something went wrong. Please try again later.")).toBeTruthy();
  press("Try again");
  expect(await screen.findByText(/Chị nhớ giọng Linh liền/)).toBeTruthy();
  // Unmounting leaves the next part with only its own list on the screen.
  screen.unmount();

  const noPosts = { success: true, feeds: [], lastpost: null };
  await sandbox.control("faults", { path: "/feed/getfeeds", reply: noPosts, count: 1 });
  await renderFeed((sdk) => sdk.renderFeedsListComponent({ onFeedPressed: jest.fn() }));
  await screen.findByText("No feed");
  // An empty list still has to contain the `RefreshControl`, or the user could not load it again.
  act(() => screen.UNSAFE_getByType(RefreshControl).props.onRefresh());
  expect(await screen.findByText(/Chị nhớ giọng Linh liền/)).toBeTruthy();
  screen.unmount();

  await renderFeed((sdk) => <PostScreen sdk={sdk} />);
  await screen.findByText(/Chị nhớ giọng Linh liền/);
  press("Another post");
  expect(await screen.findByText("Not found")).toBeTruthy();
});
