/*
 * Tests the hook with a mock player that emits events synchronously, so playback can be simulated
 * without a video. The mocked `useVideoPlayer` keeps one player for each source, which lets the
 * tests switch videos by changing `uri` and then compare the state of the hook.
 */
import { act, renderHook } from "@testing-library/react-native";
import type { VideoPlayer, VideoSource } from "expo-video";
import { createElement, type ReactNode } from "react";
import { PlaneContext } from "../layers/stackingOrder";
import { useVideoPlayback } from "./useVideoPlayback";

/**
 * Mocks the video player in browsers. It is paused at first, emits no `sourceLoad` event, and has the duration only as
 * a property.
 */
class MockPlayer {
  duration = 0;
  listeners = new Map<string, (event: object) => void>();
  addListener(name: string, listener: (event: object) => void) {
    this.listeners.set(name, listener);
    return { remove: () => this.listeners.delete(name) };
  }
  emit = (name: string, event: object) => this.listeners.get(name)?.(event);
  play = () => this.emit("playingChange", { isPlaying: true });
  /**
   * Emits nothing, so the state `playing` does not change when the hook pauses this player.
   */
  pause = () => {};
}

/** One player for each video. The key is the source of the video as JSON. */
const mockPlayers = new Map<string, MockPlayer>();
jest.mock("expo-video", () => ({
  useVideoPlayer: (source: VideoSource) => {
    // Returning the same player for an equal source matters: a new one on each render would run
    // the hook's effect again and reset its state.
    const name = JSON.stringify(source);
    const player = mockPlayers.get(name) ?? new MockPlayer();
    mockPlayers.set(name, player);
    return player;
  },
}));
// The tests share "first.mp4" and would otherwise get a player with an earlier duration and spies.
beforeEach(() => mockPlayers.clear());

function playFirstVideo() {
  const { result, rerender } = renderHook(({ uri }: { uri: string | null }) => useVideoPlayback(uri), {
    initialProps: { uri: "first.mp4" },
  });
  const playFor = (currentTime: number, duration: number) =>
    act(() => {
      const player = result.current.player as VideoPlayer & MockPlayer;
      player.play();
      // Set before the event, because the hook reads `player.duration` while it handles
      // `timeUpdate`.
      player.duration = duration;
      player.emit("timeUpdate", { currentTime });
    });
  playFor(3, 20);
  expect(result.current).toMatchObject({ playing: true, currentTime: 3, duration: 20 });
  return { video: result, show: (uri: string | null) => rerender({ uri }), playFor };
}

test("after a video was removed during playback, the next one is paused at its start", () => {
  const { video, show, playFor } = playFirstVideo();
  // The null source brings another player, which resets `playing` to false. The second video
  // therefore finds nothing to resume.
  show(null);
  show("second.mp4");
  expect(video.current).toMatchObject({ playing: false, currentTime: 0, duration: 0 });
  playFor(1, 7);
  expect(video.current).toMatchObject({ playing: true, currentTime: 1, duration: 7 });
});

test("a video pauses while a call covers it, and rewinds at its end", () => {
  let isShown = true;
  const wrapper = ({ children }: { children: ReactNode }) =>
    createElement(PlaneContext, { value: { plane: "screen", isShown } }, children);
  const { result, rerender } = renderHook(() => useVideoPlayback("first.mp4"), { wrapper });
  const player = result.current.player as VideoPlayer & MockPlayer;
  const pause = jest.spyOn(player, "pause");
  isShown = false;
  // Runs the wrapper again, which reads the changed `isShown` and passes it on through the
  // context.
  rerender(null);
  expect(pause).toHaveBeenCalledTimes(1);
  player.currentTime = 20;
  act(() => player.emit("playToEnd", {}));
  // The first pause came from the covering, the second comes from the rewind.
  expect(pause).toHaveBeenCalledTimes(2);
  expect(player.currentTime).toBe(0);
});

test("a video that replaces a playing one plays at once", () => {
  const { video, show } = playFirstVideo();
  show("second.mp4");
  // The effect first queues `playing` as false, then resumes the new player. Its `playingChange`
  // event queues true last, which wins.
  expect(video.current).toMatchObject({ playing: true, currentTime: 0, duration: 0 });
});
