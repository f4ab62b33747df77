import { useEffect, useState } from "react";
import { Text, View } from "react-native";
import type { CorvexCore } from "../../core/CorvexCore";
import { useCorvexEvent, useCorvexSdk } from "../useCorvexSdk";
import { PictureButton } from "./PictureButton";

type ConnectionState = "connecting" | "connected" | "disconnected";

/** How long "connected" is shown after a reconnect. */
const CONNECTED_MESSAGE_MS = 2000;

const looks = {
  connecting: { block: "CONNECTION_BLOCK_CONNECTING_STYLE", text: "CONNECTTION_CONNECTING_TEXT" },
  connected: { block: "CONNECTION_BLOCK_CONNECTED_STYLE", text: "CONNECTTION_CONNECTED_TEXT" },
  disconnected: { block: "CONNECTION_BLOCK_DISCONNECTED_STYLE", text: "CONNECTTION_DISCONNECTED_TEXT" },
} as const;

/** Whether the core is disconnected and does not retry, for example after a rejected login. */
const hasStoppedRetrying = ({ slaveSocketConnected, stateControls }: CorvexCore) => {
  const { coreInited, connecting, reconnecting, autoReconnecting } = stateControls;
  return coreInited && !slaveSocketConnected && !connecting && !reconnecting && !autoReconnecting;
};

const getConnectionState = (core: CorvexCore): ConnectionState => {
  if (core.slaveSocketConnected) return "connected";
  return hasStoppedRetrying(core) ? "disconnected" : "connecting";
};

/** The state of the connection to the server. Hidden while connected, except shortly after connecting. */
export function ConnectionBlockComponent() {
  const { CorvexCore, CustomStyle, EventEmitter, Language } = useCorvexSdk();
  const [connectionState, setConnectionState] = useState(() => getConnectionState(CorvexCore));
  const [show, setShow] = useState(!CorvexCore.slaveSocketConnected);
  /** The number of the current automatic reconnect attempt. 0 if there is none. */
  const [autoReconnectedTimes, setAutoReconnectedTimes] = useState(0);

  useEffect(() => {
    if (!show || connectionState !== "connected") return;
    const timer = setTimeout(() => setShow(false), CONNECTED_MESSAGE_MS);
    return () => clearTimeout(timer);
  }, [show, connectionState]);

  const showState = (state: ConnectionState) => {
    setConnectionState(state);
    setShow(true);
  };
  useCorvexEvent("EVENT_NAME_CONNECT_RETURN", () => showState("connected"));
  useCorvexEvent("EVENT_NAME_ON_AUTO_RECONNECTED", () => showState("connected"));
  useCorvexEvent("EVENT_NAME_ON_RECONNECT_RETURN", () => showState("connected"));
  useCorvexEvent("EVENT_NAME_ON_DISCONNECTED", () => showState("disconnected"));
  useCorvexEvent("EVENT_NAME_ON_AUTO_RECONNECT_START", () => {
    setAutoReconnectedTimes(1);
    showState("connecting");
  });
  useEffect(() => {
    const addErrorListener = (
      name:
        | "EVENT_NAME_CONNECT_RETURN"
        | "EVENT_NAME_ON_AUTO_RECONNECTED"
        | "EVENT_NAME_ON_AUTO_RECONNECT_STOP"
        | "EVENT_NAME_ON_RECONNECT_RETURN",
      listener: () => void,
    ) =>
      EventEmitter.addListener(name, ({ error }) => {
        if (error) listener();
      });
    const showDisconnected = () => {
      setConnectionState("disconnected");
      setShow(true);
    };
    const endAutoReconnect = () => {
      setAutoReconnectedTimes(0);
      showDisconnected();
    };
    const subscriptions = [
      // After a failed attempt, the state is "disconnected". If the core retries, its next event changes the state to
      // "connecting".
      addErrorListener("EVENT_NAME_CONNECT_RETURN", showDisconnected),
      addErrorListener("EVENT_NAME_ON_RECONNECT_RETURN", showDisconnected),
      addErrorListener("EVENT_NAME_ON_AUTO_RECONNECTED", async () => {
        setAutoReconnectedTimes((times) => times + 1);
        // The core schedules a retry only after all listeners of this event have run.
        await null;
        if (hasStoppedRetrying(CorvexCore)) endAutoReconnect();
      }),
      addErrorListener("EVENT_NAME_ON_AUTO_RECONNECT_STOP", endAutoReconnect),
    ];
    // Reads the state again, because events between the first render and this effect were missed.
    const state = getConnectionState(CorvexCore);
    setConnectionState(state);
    if (state !== "connected") setShow(true);
    return () => {
      for (const { remove } of subscriptions) remove();
    };
  }, [CorvexCore, EventEmitter]);

  const onReconnectButtonPressed = () => {
    showState("connecting");
    CorvexCore.reconnect();
  };

  if (!show) return null;
  const { block, text } = looks[connectionState];
  const isDisconnected = connectionState === "disconnected";
  const attemptText =
    connectionState === "connecting" && autoReconnectedTimes ? `(${autoReconnectedTimes}) ` : "";
  return (
    <View
      accessibilityLiveRegion="polite"
      style={[CustomStyle.getStyle("CONNECTION_BLOCK_STYLE"), CustomStyle.getStyle(block)]}
    >
      <Text
        style={[
          CustomStyle.getStyle("CONNECTION_TEXT_STYLE"),
          isDisconnected && CustomStyle.getStyle("CONNECTION_TEXT_DISCONNECTED_STYLE"),
        ]}
      >
        {attemptText + Language.getText(text)}
      </Text>
      {isDisconnected ? (
        <PictureButton
          image="IMAGE_REFRESH"
          label="SPOKEN_RECONNECT_TEXT"
          blockStyle="CONNECTION_RECONNECT_BUTTON_BLOCK_STYLE"
          imageStyle="CONNECTION_RECONNECT_BUTTON_IMAGE_STYLE"
          onPress={onReconnectButtonPressed}
        />
      ) : null}
    </View>
  );
}
