/*
 * Drives a real `SipCore` through its call callbacks and checks what `SipCoreProvider` does with
 * an incoming call: navigate, emit an event or decline. The user agent is scripted and `navigate`
 * is mocked, so no route changes by itself; the tests set the active route by hand.
 */
import { callLock } from "kit/platform/call/callLock";
import { EventNames } from "../constants/EventNames";
import { RouteNames } from "../constants/RouteNames";
import type { SipCore } from "../libs/sip/SipCore";
import { makeCallRecord, ScriptedUserAgent } from "../libs/sip/testing/ScriptedUserAgent";
import { renderScreen } from "../testing/renderScreen";
import { SipCoreProvider } from "./SipCoreProvider";

const { EVENT_NAME_CALL_CENTER_CALLIN_START: callinStart } = EventNames;
const { NAVIGATION_SCREEN_CALL_CENTER_CALLIN: callinScreen } = RouteNames;

function renderProvider() {
  const initDone = jest.fn<void, [SipCore]>();
  const { instances } = renderScreen(<SipCoreProvider initDone={initDone} />);
  // The provider passes its `SipCore` to `initDone` in an effect on mount, so it is available once
  // the screen is rendered. The endpoint has to be replaced before the first `ring`.
  const sipCore = initDone.mock.calls[0]?.[0] as SipCore;
  const userAgent = new ScriptedUserAgent();
  sipCore.endpoint = userAgent;
  const navigate = jest.spyOn(instances.NavigationService, "navigate").mockReturnValue();
  const ring = (remoteNumber: string | null = null) =>
    sipCore.onSipCallReceived(makeCallRecord({ remoteOfferer: true, remoteNumber }));
  const hangUp = () => sipCore.onSipCallTerminated(makeCallRecord({ remoteOfferer: true }));
  return { instances, userAgent, navigate, ring, hangUp };
}

/**
 * The parameters expected for a call without a number: the provider turns a `null` number into "".
 */
const call = { callId: "call-1", fromPhoneNumber: "" };

test("an incoming call opens the call screen, which receives the next call as an event once it has a listener", () => {
  const { instances, navigate, ring, hangUp } = renderProvider();
  ring();
  expect(navigate.mock.calls).toEqual([[callinScreen, call]]);
  hangUp();

  // The call screen is now the active route but nobody listens for the event, so the call must
  // still arrive as route parameters.
  jest.spyOn(instances.NavigationService, "getActiveRouteName").mockReturnValue(callinScreen);
  ring("0120000007");
  expect(navigate.mock.calls.slice(1)).toEqual([
    [callinScreen, { callId: "call-1", fromPhoneNumber: "0120000007" }],
  ]);
  hangUp();

  const onCallinStart = jest.fn();
  instances.EventEmitter.addListener(callinStart, onCallinStart);
  ring();
  // The event carries the call as `result`, next to an `error` that is null.
  expect(onCallinStart).toHaveBeenCalledWith({ error: null, result: call });
  // Still the two navigations from before: this call was delivered only as an event.
  expect(navigate).toHaveBeenCalledTimes(2);
  hangUp();

  // Another screen covers the open call screen.
  jest
    .spyOn(instances.NavigationService, "getActiveRouteName")
    .mockReturnValue(RouteNames.NAVIGATION_SCREEN_TELESALE_JOB_DETAIL);
  // The listener is still registered, but the active route is another one, so the provider
  // navigates instead of emitting.
  ring();
  expect(navigate).toHaveBeenLastCalledWith(callinScreen, call);
  expect(navigate).toHaveBeenCalledTimes(3);
  hangUp();
});

test("an incoming call is declined while the agent has a chat call", () => {
  const { userAgent, navigate, ring, hangUp } = renderProvider();
  // The provider reads this same lock when a call comes in, so it has to be taken before `ring`.
  const releasePhone = callLock.take("chat");
  ring();
  expect(userAgent.requests).toEqual(["decline call-1"]);
  expect(navigate).not.toHaveBeenCalled();
  hangUp();
  // The lock is shared through its module, so a lock left taken would make the provider decline
  // calls in later tests.
  releasePhone?.();
});
