/*
 * Checks the connection block in two ways: alone, with a disconnect that happens between its first
 * render and its effect, and within a whole SDK screen, where delegate calls drive it through a
 * full reconnect. The second test is one sequence, in which each step starts from the state that
 * the previous one left.
 */
import { render, screen } from "@testing-library/react-native";
import { useEffect } from "react";
import type { CorvexError } from "../../core/records/users";
import { advanceTime, openSdk, perform, pressButton, shownTexts, startFakeTimers } from "../testing/openSdk";
import { CorvexSdkContext } from "../useCorvexSdk";
import { ConnectionBlockComponent } from "./ConnectionBlockComponent";

test("a login that is rejected during the first render is shown", () => {
  const sdk = openSdk({ stateControls: { coreInited: true } });
  // Disconnects before `ConnectionBlockComponent` adds its event listeners: effects run in the order of the components.
  const DisconnectOnMount = () => {
    // `void` makes the effect return undefined. React would otherwise take the returned object for
    // a cleanup function.
    useEffect(() => void Object.assign(sdk.CorvexCore, { slaveSocketConnected: false }), []);
    return null;
  };
  render(
    <CorvexSdkContext value={sdk}>
      <DisconnectOnMount />
      <ConnectionBlockComponent />
    </CorvexSdkContext>,
  );
  expect(screen.getByRole("button", { name: "Reconnect" })).toBeTruthy();
});

test("shows a lost connection and the attempts to reconnect, and hides when connected", async () => {
  startFakeTimers();
  const reconnect = jest.fn();
  // `autoReconnecting` stays true, so the failed attempt below counts as one that will be retried.
  // Otherwise the block would change to "disconnected" instead of showing attempt 2.
  const sdk = openSdk({ reconnect, stateControls: { coreInited: true, autoReconnecting: true } });
  const { Delegates } = sdk.CorvexCore;
  const user = { userId: 3, corVexUserId: "u3", fullname: "Linh" };
  const error: CorvexError = { code: "ERR_SOCKET_CONNECT", message: "" };
  await perform(() => sdk.showCallLogs());
  // Counts the texts of the screen itself while connected, so that the slice below leaves only
  // those of the connection block.
  const otherTextsCount = shownTexts().length;
  const shownState = () => shownTexts().slice(otherTextsCount);
  Object.assign(sdk.CorvexCore, { slaveSocketConnected: false });
  await perform(() => Delegates.onDisconnected(null, null));
  expect(shownState()).toEqual(["Diconnected", "Reconnect"]);
  await pressButton("Reconnect");
  expect(reconnect).toHaveBeenCalledTimes(1);
  // There is no attempt number yet: the count is still 0 until the automatic reconnect starts.
  // `reconnect` is a mock, so this state comes from the button handler alone.
  expect(shownState()).toEqual(["Connecting..."]);
  await perform(() => Delegates.onAutoReconnectStart(null, null));
  expect(shownState()).toEqual(["(1) Connecting..."]);
  // The error raises the count from 1 to 2, and the state stays "connecting".
  await perform(() => Delegates.onAutoReconnected(error, null));
  expect(shownState()).toEqual(["(2) Connecting..."]);
  await perform(() => Delegates.onAutoReconnected(null, user));
  expect(shownState()).toEqual(["Connected"]);
  // Matches the time for which the block shows "connected" before it hides.
  await advanceTime(2000);
  expect(shownState()).toEqual([]);
});
