/*
 * Drives the hook with fake timers and a mocked network, and counts the calls of `retry`. Failures
 * are simulated through the `hasFailed` prop, and network changes by calling the listener that the
 * hook subscribed.
 */
import { act, renderHook } from "@testing-library/react-native";
import { network } from "../platform/device/network";
import { useRetryWhenOnline } from "./useRetryWhenOnline";

test("each change of the network retries a failed request once, also one that fails only after the change", async () => {
  jest.useFakeTimers();
  jest.spyOn(network, "getType").mockResolvedValue("wifi");
  const listen = jest.spyOn(network, "onTypeChange");
  const retry = jest.fn();
  const { result, rerender } = renderHook(
    ({ hasFailed }: { hasFailed: boolean }) => useRetryWhenOnline(hasFailed, retry),
    {
      initialProps: { hasFailed: false },
    },
  );
  const changeNetwork = () => {
    // Phones report several changes while they switch from one network to another.
    listen.mock.lastCall?.[0]();
    // The second report clears the timer of the first, so one retry follows. Advancing by 2000 ms
    // passes the delay of 1000 ms.
    listen.mock.lastCall?.[0]();
    return act(() => jest.advanceTimersByTimeAsync(2000));
  };
  const failAgain = async () => {
    // The effect depends on `hasFailed`, so a new failure is noticed only after the value was
    // false in between.
    await act(async () => rerender({ hasFailed: false }));
    await act(async () => rerender({ hasFailed: true }));
  };

  await changeNetwork();
  expect(retry).not.toHaveBeenCalled();
  await failAgain();
  expect(retry).toHaveBeenCalledTimes(1);
  await failAgain();
  expect(retry).toHaveBeenCalledTimes(1);

  // The request has already failed here, so the timer retries directly and leaves no retry for the
  // next failure.
  await changeNetwork();
  expect(retry).toHaveBeenCalledTimes(2);
  await failAgain();
  expect(retry).toHaveBeenCalledTimes(2);

  // Only a request that failed offline waits for the network, and only until it succeeds.
  expect(result.current).toBe(false);
  jest.mocked(network.getType).mockResolvedValue("none");
  await failAgain();
  expect(result.current).toBe(true);
  await act(async () => rerender({ hasFailed: false }));
  expect(result.current).toBe(false);
  jest.useRealTimers();
});
