/*
 * Mounts the hook twice in one run of the module, whose variable outlives the unmount, with the
 * reload replaced by a mock.
 */
import { renderHook } from "@testing-library/react-native";
import { reloadAppAsync } from "expo";
import { useReloadOnRemount } from "./useReloadOnRemount";

jest.mock("expo", () => ({ reloadAppAsync: jest.fn(async () => {}) }));

test("the second mount renders nothing and reloads the application", () => {
  const first = renderHook(useReloadOnRemount);
  // A rerender is not a second mount: the state keeps its first answer.
  first.rerender({});
  expect(first.result.current).toBe(true);
  first.unmount();
  expect(reloadAppAsync).not.toHaveBeenCalled();

  const second = renderHook(useReloadOnRemount);
  expect(second.result.current).toBe(false);
  expect(reloadAppAsync).toHaveBeenCalledTimes(1);
});
