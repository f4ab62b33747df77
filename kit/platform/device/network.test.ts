/*
 * Passes events straight to the listener that `network` registers with the mocked library.
 */
import NetInfo from "@react-native-community/netinfo";
import { network } from "./network";

test("reports each change of the network's type, but not the type at the start", () => {
  const onChange = jest.fn();
  network.onTypeChange(onChange);
  const [listener] = jest.mocked(NetInfo.addEventListener).mock.lastCall ?? [];
  const changes = ["wifi", "wifi", "cellular", "cellular", "wifi"].map((type) => {
    listener?.({ type } as never);
    return onChange.mock.calls.length;
  });
  // The first "wifi" only sets the starting point, repeats add nothing, and both switches add one.
  expect(changes).toEqual([0, 0, 1, 1, 2]);
});
