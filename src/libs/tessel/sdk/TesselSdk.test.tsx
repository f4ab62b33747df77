import { act, fireEvent, screen, waitFor } from "@testing-library/react-native";
import { Alert } from "kit/layers/alert";
import { RefreshControl } from "kit/platform/input/RefreshControl";
import type { ReactElement } from "react";
import { FlatList, Image } from "react-native";
import { createTesselSdk } from "../../../common/createTesselSdk";
import { createAppStore } from "../../../store/createAppStore";
import { renderScreen } from "../../../testing/renderScreen";
import { prepareSandbox } from "../../../testing/sandbox";
import type { TesselSdk } from "./TesselSdk";

const sandbox = prepareSandbox();
const alerts = jest.spyOn(Alert, "alert").mockReturnValue(() => {});
beforeEach(() => alerts.mockClear());

const post = { feedkey: "cho-phien-thang-nay" };

/** Renders a component of the SDK for an agent who is logged in. */
async function renderFeed(renderComponent: (sdk: TesselSdk) => ReactElement) {
  const { user } = await sandbox.login("linh");
  const sdk = createTesselSdk(createAppStore());
  await sdk.setToken({ token: user.tessel_token });
  const view = renderScreen(renderComponent(sdk));
  // Waits for the state updates of the first render.
  await act(async () => {});
  return { sdk, ...view };
}

const press = (name: string) => fireEvent.press(screen.getByRole("button", { name }));

test("a double press sends a post only once, and the form keeps the text until the post is stored", async () => {
  const onNewFeed = jest.fn();
  await renderFeed((sdk) => sdk.renderNewFeedComponent({ onNewFeed, recordid: 7, ispublic: 0 }));
  const input = await screen.findByLabelText("What is in your mind?");
  press("Share");
  expect(alerts).toHaveBeenLastCalledWith("Error", "Feed content can't not be left blank", expect.anything());

  fireEvent.changeText(input, "Chào cả nhà");
  await sandbox.control("faults", { path: "/feed/newfeed", reply: { success: false }, count: 1 });
  press("Share");
  press("Share");
  await waitFor(() => expect(alerts).toHaveBeenLastCalledWith("Error", "New feed fail", expect.anything()));
  expect(input.props.value).toBe("Chào cả nhà");

  press("Share");
  await waitFor(() => expect(onNewFeed).toHaveBeenCalledTimes(1));
  expect(screen.getByLabelText("What is in your mind?").props.value).toBe("");
  const requests = await sandbox.received("/feed/newfeed");
  expect(requests).toHaveLength(2);
  expect(requests[1].body).toMatchObject({ content: "Chào cả nhà", recordid: "7", ispublic: "0" });
});

test("after a lost response, the post is found among the user's posts and not sent again", async () => {
  const onNewFeed = jest.fn();
  await renderFeed((sdk) => sdk.renderNewFeedComponent({ onNewFeed }));
  fireEvent.changeText(await screen.findByLabelText("What is in your mind?"), "Chào cả nhà");
  await sandbox.control("faults", { path: "/feed/newfeed", losesAnswer: true });
  press("Share");
  await waitFor(() => expect(onNewFeed).toHaveBeenCalledTimes(1));
  expect(onNewFeed.mock.lastCall[0].feeddata.Content.Content).toContain("Chào cả nhà");

  // The first post is confirmed now, so sharing the same text again creates a second post.
  fireEvent.changeText(screen.getByLabelText("What is in your mind?"), "Chào cả nhà");
  press("Share");
  await waitFor(() => expect(onNewFeed).toHaveBeenCalledTimes(2));
  expect(await sandbox.received("/feed/newfeed")).toHaveLength(2);
  expect(alerts).not.toHaveBeenCalled();
});

test("if the list of posts cannot be loaded, a new post is sent, but a post without a response is not resent", async () => {
  const onNewFeed = jest.fn();
  await renderFeed((sdk) => sdk.renderNewFeedComponent({ onNewFeed }));
  const input = await screen.findByLabelText("What is in your mind?");
  const share = (content: string) => {
    fireEvent.changeText(input, content);
    alerts.mockClear();
    press("Share");
  };
  const waitForAlert = () => waitFor(() => expect(alerts).toHaveBeenCalledTimes(1));
  await sandbox.control("faults", { path: "/feed/getfeeds", reply: { success: false }, count: 4 });
  share("Chào cả nhà");
  await waitFor(() => expect(onNewFeed).toHaveBeenCalledTimes(1));

  await sandbox.control("faults", { path: "/feed/newfeed", losesAnswer: true, count: 1 });
  share("Hẹn <mai> nhé");
  await waitForAlert();
  share("Hẹn <mai> nhé");
  await waitForAlert();
  share("Hẹn <mai> nhé");
  await waitFor(() => expect(onNewFeed).toHaveBeenCalledTimes(2));
  expect(await sandbox.received("/feed/newfeed")).toHaveLength(2);
  for (const { query } of await sandbox.received("/feed/getfeeds")) expect(query.t).toMatch(/^\d+$/);
});

test("a post that is stored after its form was closed is added to the lists, and `onNewFeed` does not run", async () => {
  const onNewFeed = jest.fn();
  const { sdk, unmount } = await renderFeed((sdk) => sdk.renderNewFeedComponent({ onNewFeed }));
  fireEvent.changeText(await screen.findByLabelText("What is in your mind?"), "Chào cả nhà");
  await sandbox.control("faults", { path: "/feed/newfeed", delay: 200 });
  press("Share");
  const stored = new Promise((resolve) => sdk.EventEmitter.addListener("EVENT_NAME_FEED_NEW", resolve));
  unmount();
  await stored;
  expect(onNewFeed).not.toHaveBeenCalled();
});

test("the input keeps a comment until it is stored", async () => {
  await renderFeed((sdk) => sdk.renderFeedDetailsComponent(post));
  const input = await screen.findByLabelText("Write something here");
  fireEvent.changeText(input, "Vui quá");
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
  await screen.findByText("Vui quá");
  expect(input.props.value).toBe("");
  expect(await sandbox.received("/feed/comment")).toHaveLength(2);

  await sandbox.control("faults", { path: "/feed/comment", losesAnswer: true, count: 1 });
  fireEvent.changeText(input, "Hẹn tháng sau");
  press("Send");
  await screen.findByText("Hẹn tháng sau");
  expect(input.props.value).toBe("");
});

test("the list is empty without a token, and loads after `setToken`", async () => {
  const { user } = await sandbox.login("linh");
  const sdk = createTesselSdk(createAppStore());
  renderScreen(sdk.renderFeedsListComponent({ onFeedPressed: () => {} }));
  await screen.findByText("No feed");
  expect(screen.queryByRole("button")).toBeNull();
  await act(async () => sdk.setToken({ token: user.tessel_token }));
  await screen.findByText("Hồ Hải Yến and 16 other");
});

test("the list loads older posts at its end and shows a new post first", async () => {
  const { sdk } = await renderFeed((sdk) => sdk.renderFeedsListComponent({ onFeedPressed: () => {} }));
  await screen.findByText("Hồ Hải Yến and 16 other");
  const rows = () => screen.UNSAFE_getByType(FlatList).props.data;
  const oldest = rows().at(-1).PostedAt;
  act(() => screen.UNSAFE_getByType(FlatList).props.onEndReached());
  await waitFor(() => expect(rows()).toHaveLength(20));
  expect(rows()[10].PostedAt).toBeLessThan(oldest);

  await act(async () => {
    const { data } = await sdk.TesselCore.feedNew({ content: "Chào cả nhà" });
    sdk.EventEmitter.emit("EVENT_NAME_FEED_NEW", { FeedKey: data.feedkey, data: data.feeddata });
  });
  expect(rows()[0].Content.Content).toContain("Chào cả nhà");
});

test("photos that are removed from the form while the post is being sent are still part of it", async () => {
  const onNewFeed = jest.fn();
  const photo = (name: string) => ({ name, type: "image/png", uri: `data:,${name}`, width: 1, height: 1 });
  const image = [photo("a.png"), photo("b.png")];
  await renderFeed((sdk) => sdk.renderNewFeedComponent({ onNewFeed, content: "Chào cả nhà", image }));
  await screen.findByLabelText("What is in your mind?");
  await sandbox.control("faults", { path: "/feed/newfeed", delay: 200 });
  press("Share");
  press("Remove image 2");
  press("Remove image 1");
  expect(screen.queryByRole("button", { name: /^Remove/ })).toBeNull();
  await waitFor(() => expect(onNewFeed).toHaveBeenCalledTimes(1));
  expect(onNewFeed.mock.lastCall[0].feeddata.Content.Image).toHaveLength(2);
});

test("without user data, posts are shown, and a colleague's post is not taken for the sent one", async () => {
  const nam = createTesselSdk(createAppStore());
  await nam.setToken({ token: (await sandbox.login("nam")).user.tessel_token });
  await sandbox.control("faults", { path: "/user/info", reply: { success: true } });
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
  await waitFor(async () => expect(await sandbox.received("/feed/newfeed")).toHaveLength(1));
  await nam.TesselCore.feedNew({ content: "Hẹn mai nhé" });
  await waitFor(() => expect(alerts).toHaveBeenLastCalledWith("Error", "New feed fail", expect.anything()));
  press("Share");
  await waitFor(() => expect(onNewFeed).toHaveBeenCalledTimes(1));
  expect(onNewFeed.mock.lastCall[0].feeddata.Content.Content).toContain("Chào cả nhà");
});

test("the list accepts a cursor that the service sends as text", async () => {
  const feeds = [{ FeedKey: "a", UserID: 1002, PostedAt: 1, Content: { Content: "Chào" } }];
  const reply = { success: true, feeds, lastpost: String(Date.now()) };
  await sandbox.control("faults", { path: "/feed/getfeeds", reply, count: 1 });
  await renderFeed((sdk) => sdk.renderFeedsListComponent({ onFeedPressed: () => {} }));
  await screen.findByText("Chào");
  act(() => screen.UNSAFE_getByType(FlatList).props.onEndReached());
  await screen.findByText("Hồ Hải Yến and 16 other");
});

test("posts without an author, pictures or comments are shown", async () => {
  const basePost = {
    UserID: 1002,
    UserFullName: "Phạm Hoài Nam",
    PostedAt: 1,
    isYouLiked: false,
    LikesCount: 3,
  };
  const feeds = [
    { ...basePost, FeedKey: "a", UserID: "", Content: { Content: "Chỉ có chữ" } },
    { ...basePost, FeedKey: "b", Content: { Content: "Vẫn vậy", Image: null }, Comments: null },
  ];
  await sandbox.control("faults", { path: "/feed/getfeeds", reply: { success: true, feeds, lastpost: 1 } });
  await sandbox.control("faults", { path: "/feed/viewfeed", reply: { success: true, feed: feeds[1] } });
  await renderFeed((sdk) => (
    <>
      {sdk.renderFeedsListComponent({ onFeedPressed: () => {} })}
      {sdk.renderFeedDetailsComponent({ feedkey: "b" })}
    </>
  ));
  await waitFor(() => expect(screen.getAllByText("Vẫn vậy")).toHaveLength(2));
  expect(screen.getByText("Chỉ có chữ")).toBeTruthy();
  expect(screen.getAllByRole("button", { name: "Comments: 0" })).toHaveLength(3);
});

test("a picture that failed to load is retried when its post changes", async () => {
  await renderFeed((sdk) => sdk.renderFeedDetailsComponent(post));
  await screen.findByText("Lần sau rủ em với!");
  const pictures = () => screen.UNSAFE_getAllByType(Image).filter(({ props }) => props.source.uri);
  const before = pictures().length;
  fireEvent(pictures()[0], "error");
  expect(pictures()).toHaveLength(before - 1);
  press("Like: 12");
  await screen.findByRole("button", { name: "Liked: 13" });
  expect(pictures()).toHaveLength(before);
});

test("a failed request shows an error and can be retried, and an unknown post is not found", async () => {
  await sandbox.control("faults", { path: "/feed/getfeeds", reply: { success: false }, count: 1 });
  await renderFeed((sdk) => sdk.renderFeedsListComponent({ onFeedPressed: jest.fn() }));
  expect(await screen.findByText("Something went wrong. Please try again later.")).toBeTruthy();
  press("Try again");
  expect(await screen.findByText(/Chị nhớ giọng Linh liền/)).toBeTruthy();
  screen.unmount();

  await renderFeed((sdk) => sdk.renderFeedDetailsComponent({ feedkey: "no-such-post" }));
  expect(await screen.findByText("Not found")).toBeTruthy();
});
