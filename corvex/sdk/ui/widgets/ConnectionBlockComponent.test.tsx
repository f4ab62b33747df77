import { render, screen } from "@testing-library/react-native";
import { Emitter } from "kit/sdk/Emitter";
import { useEffect } from "react";
import { CorvexSdk } from "../CorvexSdk";
import { CorvexSdkContext } from "../useCorvexSdk";
import { ConnectionBlockComponent } from "./ConnectionBlockComponent";

// Mocks native modules that are not available in tests, but are imported by the screens of the SDK.
jest.mock("react-native-webrtc", () => ({}));
jest.mock("kit/platform/files/useSoundRecorder", () => ({}));

test("a login that is rejected during the first render is shown", () => {
  const CorvexCore = {
    Delegates: {},
    Events: new Emitter(),
    Clock: Date,
    slaveSocketConnected: true,
    stateControls: { coreInited: true },
  };
  // Disconnects before `ConnectionBlockComponent` adds its event listeners: effects run in the order of the components.
  const DisconnectOnMount = () => {
    useEffect(() => {
      CorvexCore.slaveSocketConnected = false;
    }, []);
    return null;
  };
  render(
    <CorvexSdkContext value={new CorvexSdk({ CorvexCore } as never)}>
      <DisconnectOnMount />
      <ConnectionBlockComponent />
    </CorvexSdkContext>,
  );
  expect(screen.getByRole("button", { name: "Reconnect" })).toBeTruthy();
});
