/*
 * Mounts two components that each register a close function, and checks that unmounting one closes
 * its layer and leaves the other's open.
 */
import { renderHook } from "@testing-library/react-native";
import { useCloseOnUnmount } from "./useCloseOnUnmount";

test("a component that unmounts closes only its own layers", () => {
  const [closeList, closeDialog] = [jest.fn(), jest.fn()];
  const list = renderHook(useCloseOnUnmount);
  const dialog = renderHook(useCloseOnUnmount);
  list.result.current(closeList);
  dialog.result.current(closeDialog);
  dialog.unmount();
  expect(closeDialog).toHaveBeenCalledTimes(1);
  expect(closeList).not.toHaveBeenCalled();
});
