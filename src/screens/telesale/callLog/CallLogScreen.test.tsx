/*
 * Drives the call log through its buttons against the sandbox. The first test feeds it prepared
 * calls and compares the rows' texts, the second plays a recording by sending player events by
 * hand, and the third reads the received requests to see which filters were sent. Texts and times
 * are expected as the user `linh` sees them.
 */
import { createStaticNavigation } from "@react-navigation/native";
import { createNativeStackNavigator } from "@react-navigation/native-stack";
import { act, fireEvent, screen, waitForElementToBeRemoved } from "@testing-library/react-native";
import { createVideoPlayer } from "expo-video";
import { callLock } from "kit/platform/call/callLock";
import { EventNames } from "../../../constants/EventNames";
import { RouteNames } from "../../../constants/RouteNames";
import { renderScreen } from "../../../testing/renderScreen";
import { prepareSandbox } from "../../../testing/sandbox";
import { CallLogScreen } from "./CallLogScreen";

const sandbox = prepareSandbox();
const Screens = createStaticNavigation(createNativeStackNavigator({ screens: { CallLogScreen } }));
const press = (name: string) => fireEvent.press(screen.getByRole("button", { name }));

test("each row shows the call's job, contact and time, and opens the call", async () => {
  // The server sends seconds, hence the division by 1000. 02:05 UTC is expected as 09:05 in the
  // rows, seven hours ahead.
  const contact = { phone: "0120000055", contact: "Lan", call_at: Date.UTC(2027, 0, 30, 2, 5) / 1000 };
  // The name in `data_provided` has to win over `contact`: the row says "Mrs. Lan", not "Lan".
  const converted = { call_converted: 1, reported: [{}], data_provided: { fullname: "Mrs. Lan" } };
  // The first call has `data_security` "1", so 0120000055 must appear as 012XXX0055; "0" leaves it
  // readable. The last call has neither a job nor a name and must show the substitutes for both.
  const data = [
    { ...contact, ...converted, id: 7, job_id: 101, data_security: "1" },
    { ...contact, id: 6, job_id: 102, data_security: "0", call_converted: 0, reported: [] },
    { ...contact, id: 5, contact: "", results: [{}] },
  ];
  const calls = { data, current_page: 1, last_page: 1 };
  // Has to precede the rendering, because the screen requests its calls as soon as it is mounted.
  await sandbox.control("faults", { path: "/jobs/all/calls", reply: { success: true, calls } });
  const { instances } = renderScreen(<Screens />, await sandbox.login("linh"));
  // The mocked result keeps the real navigation from running; this navigator has no result screen
  // to go to.
  const navigate = jest.spyOn(instances.NavigationService, "navigate").mockReturnValue(undefined);
  const rows = await screen.findAllByRole("button", { name: /2027/ });
  // The texts of a row are joined without a separator, which is why "Reported" runs into the call
  // id 7.
  for (const [index, text] of [
    "101-Converted-Reported7 - Mrs. Lan - 012XXX00552027/01/30 09:05",
    "1026 - Lan - 01200000552027/01/30 09:05",
    "Unknown job5 - Anonymous - 01200000552027/01/30 09:05",
  ].entries()) {
    expect(rows[index]).toHaveTextContent(text);
  }
  fireEvent.press(rows[1] as never);
  expect(navigate).toHaveBeenCalledWith(RouteNames.NAVIGATION_SCREEN_TELESALE_CALL_RESULT, { call: data[1] });
});

test("a recording pauses during a call, and can be played again from the beginning after its end", async () => {
  // The test relies on the screen getting this same player object. Otherwise the spies would not
  // see what the screen does.
  const player = createVideoPlayer("");
  const play = jest.spyOn(player, "play");
  const addListener = jest.spyOn(player, "addListener");
  // Passes an event to the listeners that were added under its name, taken from the spy's recorded
  // calls. A listener that has since been removed would still be called.
  const emit = (event: string, payload: object) =>
    act(() => {
      for (const [name, listener] of addListener.mock.calls as unknown as [
        string,
        (data: object) => void,
      ][]) {
        if (name === event) listener(payload);
      }
    });
  renderScreen(<Screens />, await sandbox.login("linh"));
  const [playButton] = await screen.findAllByRole("button", { name: "Play" });
  fireEvent.press(playButton as never);
  // Pressing Play does not change the button by itself; the screen follows the player's
  // `playingChange`.
  emit("playingChange", { isPlaying: true });
  emit("timeUpdate", { currentTime: 9 });
  expect(screen.getAllByRole("button", { name: "Pause" })).toHaveLength(1);
  expect(screen.getByText(/^00:09/)).toBeOnTheScreen();
  const pause = jest.spyOn(player, "pause");
  press("Pause");
  expect(pause).toHaveBeenCalled();
  expect(screen.getByText(/^00:09/)).toBeOnTheScreen();
  // Drops the call made by the Pause button, so that the next check proves that the taken phone
  // line paused the player.
  pause.mockClear();
  const releasePhone = await act(async () => callLock.take("chat"));
  expect(pause).toHaveBeenCalled();
  act(() => releasePhone?.());

  emit("playToEnd", {});
  expect(screen.queryByRole("button", { name: "Pause" })).toBeNull();
  fireEvent.press(screen.getAllByRole("button", { name: "Play" })[0] as never);
  expect(play).toHaveBeenCalledTimes(2);
  expect(player.currentTime).toBe(0);

  // The row of the recording may be missing in the results of a search, and with it the button to pause.
  pause.mockClear();
  press("Search");
  expect(pause).toHaveBeenCalled();
});

test("a search and a filter by job are combined, and kept after a result has changed", async () => {
  const title = "Giới thiệu gói bảo hiểm gia đình";
  const { instances } = renderScreen(<Screens />, await sandbox.login("linh"));
  // Waits for a load to end, then compares all requests received for the job so far, not just the
  // latest. The wait fails if "Loading..." is not on the screen at the start, so call this right
  // after the step that triggers a load.
  const expectSearches = async (job: string, ...keywords: string[]) => {
    await waitForElementToBeRemoved(() => screen.queryByText("Loading..."));
    const requests = await sandbox.received(`/jobs/${job}/calls`);
    expect(requests.map(({ query }: { query: object }) => query)).toEqual(
      keywords.map((text) => ({ page: "1", limit: "10", uid: "1001", status: "success", keywords: text })),
    );
  };
  await expectSearches("all", "");
  press("Filter");
  press(title);
  await expectSearches("101", "");
  expect(screen.getByText(title)).toBeOnTheScreen();

  fireEvent.changeText(screen.getByLabelText("Search..."), "Lan");
  press("Search");
  await expectSearches("101", "", "Lan");
  const event = EventNames.EVENT_NAME_TELESALE_CALL_RESULT_UPDATED;
  // Stands for a changed call result. The same job and keywords must be requested again, hence the
  // second "Lan".
  act(() => void instances.EventEmitter.emit(event, { error: null, result: null }));
  await expectSearches("101", "", "Lan", "Lan");

  press("Filter");
  press("All");
  // The searches of job 101 went to another path, so here the first load is followed directly by
  // "Lan", which survives the change of filter.
  await expectSearches("all", "", "Lan");
});
