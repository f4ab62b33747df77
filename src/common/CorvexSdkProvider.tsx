import type { CorvexSdk } from "corvex/sdk/ui/CorvexSdk";
import { useBackHandler } from "kit/hooks/useBackHandler";
import { useSnapshot } from "kit/hooks/useSnapshot";
import { Inert } from "kit/layers/Inert";
import { PlaneContext } from "kit/layers/stackingOrder";
import { callLock } from "kit/platform/call/callLock";
import { type ReactNode, useLayoutEffect, useState } from "react";
import { StyleSheet, View } from "react-native";
import { useCorvexSdkInstance } from "./hooks/useCorvexSdkInstance";

/** Renders chats and calls on top of the application's own screens, which are inert meanwhile. */
export function CorvexSdkProvider({ children }: { children: ReactNode }) {
  const sdk = useCorvexSdkInstance();
  const [isCovered, setIsCovered] = useState(false);
  return (
    <>
      <Inert style={{ flex: 1 }} when={isCovered}>
        <PlaneContext value={{ plane: "screen", isShown: !isCovered }}>{children}</PlaneContext>
      </Inert>
      {sdk ? <ChatScreens sdk={sdk} onCoverChanged={setIsCovered} /> : null}
    </>
  );
}

interface ChatScreensProps {
  sdk: CorvexSdk;
  onCoverChanged: (isCovering: boolean) => void;
}

function ChatScreens({ sdk, onCoverChanged }: ChatScreensProps) {
  const isShown = useSnapshot(sdk, ({ visibleEntry }) => visibleEntry !== undefined);
  // Chat screens have their own Back handlers. This one is for the time until their code has loaded.
  useBackHandler(() => {
    if (isShown && !callLock.isTaken) sdk.pop();
    return isShown;
  });
  useLayoutEffect(() => onCoverChanged(isShown), [isShown, onCoverChanged]);
  return (
    <View style={[StyleSheet.absoluteFill, !isShown && { display: "none" }]} pointerEvents="box-none">
      {sdk.renderScreens()}
    </View>
  );
}
