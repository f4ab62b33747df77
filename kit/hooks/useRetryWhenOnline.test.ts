import { act, renderHook } from "@testing-library/react-native";
import { network } from "../platform/device/network";
import { useRetryWhenOnline } from "./useRetryWhenOnline";

test("each change of the network retries a failed request once, also one that fails only after the change", async () => {
  jest.useFakeTimers();
  jest.spyOn(network, "getType").mockResolvedValue("wifi");
  const listen = jest.spyOn(network, "onTypeChange");
  const retry = jest.fn();
  const { rerender } = renderHook(
    ({ hasFailed }: { hasFailed: boolean }) => useRetryWhenOnline(hasFailed, retry),
    {
      initialProps: { hasFailed: false },
    },
  );
  const changeNetwork = () => {
    listen.mock.lastCall?.[0]();
    return act(() => jest.advanceTimersByTimeAsync(2000));
  };
  const failAgain = async () => {
    await act(async () => rerender({ hasFailed: false }));
    await act(async () => rerender({ hasFailed: true }));
  };

  await changeNetwork();
  expect(retry).not.toHaveBeenCalled();
  await failAgain();
  expect(retry).toHaveBeenCalledTimes(1);
  await failAgain();
  expect(retry).toHaveBeenCalledTimes(1);

  await changeNetwork();
  expect(retry).toHaveBeenCalledTimes(2);
  await failAgain();
  expect(retry).toHaveBeenCalledTimes(2);
  jest.useRealTimers();
});
