import { render } from "@testing-library/react-native";
import type { SipCore } from "../libs/sip/SipCore";
import { makeCallRecord, ScriptedUserAgent } from "../libs/sip/testing/ScriptedUserAgent";
import { SipCoreProvider } from "./SipCoreProvider";

test("hands over one line that refuses incoming calls as long as nobody could answer them", () => {
  const initDone = jest.fn<void, [SipCore]>();
  const view = render(<SipCoreProvider initDone={initDone} />);
  view.rerender(<SipCoreProvider initDone={(sipCore) => initDone(sipCore)} />);
  expect(initDone).toHaveBeenCalledTimes(1);

  const sipCore = initDone.mock.calls[0]?.[0] as SipCore;
  const userAgent = new ScriptedUserAgent();
  sipCore.endpoint = userAgent;
  sipCore.onSipCallReceived(makeCallRecord({ remoteOfferer: true }));
  expect(userAgent.requests).toEqual(["decline call-1"]);
  sipCore.onSipCallTerminated(makeCallRecord({ remoteOfferer: true }));
});
