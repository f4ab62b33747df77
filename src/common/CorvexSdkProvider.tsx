import type { CorvexSdk } from "corvex/sdk/ui/CorvexSdk";
import { ShownContext } from "kit/hooks/useShown";
import { useSnapshot } from "kit/hooks/useSnapshot";
import { OutOfReach } from "kit/layers/OutOfReach";
import { type ReactNode, useLayoutEffect, useState } from "react";
import { StyleSheet, View } from "react-native";
import { coveredChat } from "./calls/callFirst";
import { useCorvexSdkInstance } from "./hooks/useCorvexSdkInstance";

/** Draws chats and calls above the application's own screens, which are out of reach meanwhile. */
export function CorvexSdkProvider({ children }: { children: ReactNode }) {
  const sdk = useCorvexSdkInstance();
  const [isCovered, setIsCovered] = useState(false);
  return (
    <>
      <OutOfReach style={{ flex: 1 }} when={isCovered}>
        {children}
      </OutOfReach>
      {sdk ? <ChatScreens sdk={sdk} onCoverChanged={setIsCovered} /> : null}
    </>
  );
}

interface ChatScreensProps {
  sdk: CorvexSdk;
  onCoverChanged: (isCovering: boolean) => void;
}

function ChatScreens({ sdk, onCoverChanged }: ChatScreensProps) {
  const top = useSnapshot(sdk, ({ navigation }) => navigation.at(-1)?.key);
  const covered = useSnapshot(coveredChat, ({ key }) => key);
  const isShown = top !== covered;
  const isCovering = isShown && top !== undefined;
  useLayoutEffect(() => onCoverChanged(isCovering), [isCovering, onCoverChanged]);
  return (
    <ShownContext value={isShown}>
      <View style={[StyleSheet.absoluteFill, !isShown && { display: "none" }]} pointerEvents="box-none">
        {sdk.renderScreens()}
      </View>
    </ShownContext>
  );
}
