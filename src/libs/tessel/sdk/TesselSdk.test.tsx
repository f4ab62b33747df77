import { act, fireEvent, screen, waitFor } from "@testing-library/react-native";
import { Alert } from "kit/layers/alert";
import { RefreshControl } from "kit/platform/input/RefreshControl";
import type { ReactElement } from "react";
import { FlatList } from "react-native";
import { createTesselSdk } from "../../../common/createTesselSdk";
import { createAppStore } from "../../../store/createAppStore";
import { renderScreen } from "../../../testing/renderScreen";
import { prepareSandbox } from "../../../testing/sandbox";
import type { TesselSdk } from "./TesselSdk";

const sandbox = prepareSandbox();
const alerts = jest.spyOn(Alert, "alert").mockImplementation(() => {});
beforeEach(() => alerts.mockClear());

const post = { feedkey: "cho-phien-thang-nay" };

/** Draws a part of the feed for an agent whom the service knows. */
async function open(part: (sdk: TesselSdk) => ReactElement) {
  const { user } = await sandbox.login("linh");
  const sdk = createTesselSdk(createAppStore());
  await sdk.setToken({ token: user.tessel_token });
  return { sdk, ...renderScreen(part(sdk)) };
}

const press = (name: string) => fireEvent.press(screen.getByRole("button", { name }));

test("a post is sent once, and stays in the form until it is stored", async () => {
  const onNewFeed = jest.fn();
  await open((sdk) => sdk.renderNewFeedComponent({ onNewFeed, recordid: 7, ispublic: 0 }));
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

test("a post whose answer is lost is found among the user's posts, and not sent again", async () => {
  const onNewFeed = jest.fn();
  await open((sdk) => sdk.renderNewFeedComponent({ onNewFeed }));
  fireEvent.changeText(await screen.findByLabelText("What is in your mind?"), "Chào cả nhà");
  await sandbox.control("faults", { path: "/feed/newfeed", losesAnswer: true });
  press("Share");
  await waitFor(() => expect(onNewFeed).toHaveBeenCalledTimes(1));
  expect(onNewFeed.mock.lastCall[0].feeddata.Content.Content).toContain("Chào cả nhà");

  // The same words another time are another post.
  fireEvent.changeText(screen.getByLabelText("What is in your mind?"), "Chào cả nhà");
  press("Share");
  await waitFor(() => expect(onNewFeed).toHaveBeenCalledTimes(2));
  expect(await sandbox.received("/feed/newfeed")).toHaveLength(2);
  expect(alerts).not.toHaveBeenCalled();
});

test("a post that is stored after its form was left closes nothing, and still shows in the lists", async () => {
  const onNewFeed = jest.fn();
  const { sdk, unmount } = await open((sdk) => sdk.renderNewFeedComponent({ onNewFeed }));
  fireEvent.changeText(await screen.findByLabelText("What is in your mind?"), "Chào cả nhà");
  await sandbox.control("faults", { path: "/feed/newfeed", delay: 200 });
  press("Share");
  const stored = new Promise((resolve) => sdk.EventEmitter.addListener("EVENT_NAME_FEED_NEW", resolve));
  unmount();
  await stored;
  expect(onNewFeed).not.toHaveBeenCalled();
});

test("a comment stays in the field until it is stored", async () => {
  await open((sdk) => sdk.renderFeedDetailsComponent(post));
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

test("a list goes on from its last post, and a new post comes first", async () => {
  const { sdk } = await open((sdk) => sdk.renderFeedsListComponent({ onFeedPressed: () => {} }));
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
