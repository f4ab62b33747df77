/*
 * Tests the banners against the sandbox server: what a press opens and reports, which entries are
 * shown, when they reload and how they advance. `renderBanners` logs in, renders the banners for
 * the home tab and returns helpers that replace navigation, emit refresh events and count
 * listeners. The first three tests use real time, because they wait for the server. The last one
 * switches to fake timers once the banners are loaded.
 */
import { act, fireEvent, screen, waitFor } from "@testing-library/react-native";
import { ScrollView } from "react-native";
import { EventNames } from "../constants/EventNames";
import { renderScreen } from "../testing/renderScreen";
import { prepareSandbox } from "../testing/sandbox";
import { Banners } from "./Banners";

const sandbox = prepareSandbox();

async function renderBanners() {
  const session = await sandbox.login("linh");
  const { instances } = renderScreen(<Banners section="krl-home-banner" containScreen="tab_home" />, session);
  // The replaced `navigate` records its calls without opening a screen.
  const navigate = jest.spyOn(instances.NavigationService, "navigate").mockReturnValue(undefined);
  const refresh = (containScreen: string) =>
    act(async () => {
      const result = { containScreen };
      instances.EventEmitter.emit(EventNames.EVENT_NAME_TELESALE_BANNERS_SHOULD_REFRESH, {
        error: null,
        result,
      });
    });
  const countListeners = () =>
    instances.EventEmitter.listenerCount(EventNames.EVENT_NAME_TELESALE_BANNERS_SHOULD_REFRESH);
  return { navigate, refresh, countListeners };
}

const firstBanner = () => screen.findByRole("button", { name: "Tuần lễ cà phê" });
/**
 * Counts the requests the server received, which shows whether a refresh really caused a reload.
 */
const countRequests = async () => (await sandbox.received("/banners")).length;

test("a press opens the banner's target and is reported to the server", async () => {
  const { navigate } = await renderBanners();
  fireEvent.press(await firstBanner());
  fireEvent.press(screen.getByRole("button", { name: "5 mẹo cho cuộc gọi đầu tiên" }));
  fireEvent.press(await screen.findByText(/Bảo trì tổng đài/));
  // Three banners are pressed but only two navigate. The third is still reported, as the three log
  // entries below show.
  expect(navigate.mock.calls).toEqual([
    ["NAVIGATION_SCREEN_TELESALE_JOB_DETAIL", { jobId: "103" }],
    [
      "NAVIGATION_SCREEN_TELESALE_BANNER_WEBSITE",
      { title: "5 mẹo cho cuộc gọi đầu tiên", url: expect.stringMatching(/^http.*meo-goi$/) },
    ],
  ]);
  await waitFor(async () => expect(await sandbox.received("/log")).toHaveLength(3));
  const [{ body }] = await sandbox.received("/log");
  // `extra` is sent as the number 103, while the navigation above receives the job id as the text
  // "103".
  expect(body).toMatchObject({ type: "click_banner", data: { id: 1, action: "job" }, extra: 103 });
});

test("shows the other banners if some are empty", async () => {
  // Neither null nor an empty array has an `id`, so both are dropped and one button is left.
  const banners = [null, { id: 1, display: "image", data: "", title: "Tuần lễ cà phê" }, []];
  await sandbox.control("faults", { path: "/banners", reply: { success: true, data: { data: banners } } });
  await renderBanners();
  await firstBanner();
  expect(screen.getAllByRole("button")).toHaveLength(1);
});

test("reloads only when its own screen is refreshed, and keeps the banners if that fails", async () => {
  const { refresh, countListeners } = await renderBanners();
  await firstBanner();
  // The event names another tab, so the count stays at the one request of the first load.
  await refresh("tab_job");
  expect(await countRequests()).toBe(1);

  // Only the next request fails. The banner must still be there afterwards, and a later refresh
  // must work again.
  await sandbox.control("faults", { path: "/banners", status: 500, count: 1 });
  await refresh("tab_home");
  await waitFor(async () => expect(await countRequests()).toBe(2));
  expect(await firstBanner()).toBeOnTheScreen();
  // Refreshes are ignored until the failed response has arrived, so this one is repeated.
  await waitFor(async () => {
    // An ignored refresh sends nothing, so repeating it until the count reaches 3 does not add
    // extra requests.
    await refresh("tab_home");
    expect(await countRequests()).toBe(3);
  });
  expect(await firstBanner()).toBeOnTheScreen();
  screen.unmount();
  // A listener left after unmounting would keep reacting to refresh events.
  expect(countListeners()).toBe(0);
});

test("advances to the next banner automatically, but not during a touch or a drag", async () => {
  await renderBanners();
  await firstBanner();
  const carousel = screen.UNSAFE_getByType(ScrollView);
  const scrollTo: jest.Mock = carousel.instance.scrollTo;
  const count = screen.getAllByRole("button").length;
  scrollTo.mockClear();
  // Switched on only now, because the login and the loading above depend on real time.
  jest.useFakeTimers();
  try {
    const layout = { nativeEvent: { layout: { width: 390 } } };
    // The width changes from 0 to 390, which makes the carousel start its interval again, this
    // time on the fake clock.
    fireEvent(carousel, "layout", layout);
    const advanceTime = () => act(() => jest.advanceTimersByTime(3500));
    const emitScroll = (x: number) => fireEvent.scroll(carousel, { nativeEvent: { contentOffset: { x } } });

    advanceTime();
    // From page 0 the next offset is 1 * 390.
    expect(scrollTo).toHaveBeenLastCalledWith({ x: 390, animated: true });
    // Reports the last page as current. The next page is then `count % count`, which is 0, so the
    // carousel returns to the start.
    emitScroll((count - 1) * 390);
    advanceTime();
    expect(scrollTo).toHaveBeenLastCalledWith({ x: 0, animated: true });

    scrollTo.mockClear();
    fireEvent(carousel, "touchStart");
    // A full interval passes during the touch and another during the drag, and neither may scroll.
    advanceTime();
    fireEvent(carousel, "scrollBeginDrag");
    // The cancelled touch must not end the pause, because the drag is still going on.
    fireEvent(carousel, "touchCancel");
    advanceTime();
    expect(scrollTo).not.toHaveBeenCalled();
    fireEvent(carousel, "scrollEndDrag");
    // The interval starts anew when the drag ends, so one full interval gives exactly one scroll.
    advanceTime();
    expect(scrollTo).toHaveBeenCalledTimes(1);
  } finally {
    // Restores real time even if an expectation fails, so that other tests are not affected.
    jest.useRealTimers();
  }
});
