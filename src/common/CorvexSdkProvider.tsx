import type { CorvexSdk } from "corvex/sdk/ui/CorvexSdk";
import { ShownContext } from "kit/hooks/useShown";
import { useSnapshot } from "kit/hooks/useSnapshot";
import { useEffect, useState } from "react";
import { StyleSheet, View } from "react-native";
import { useCoreInstances } from "../CoreInstances";
import { waitForInstance } from "../services/waitForInstance";
import { coveredChat } from "./calls/callFirst";

/** The screens of chats and calls, as soon as a login has loaded them. */
export function useCorvexSdkInstance(): CorvexSdk | null {
  const getCoreInstances = useCoreInstances();
  const [sdk, setSdk] = useState(() => getCoreInstances().CorvexSdk);
  useEffect(() => {
    const waiting = new AbortController();
    waitForInstance(getCoreInstances, "CorvexSdk", waiting.signal).then(setSdk, () => {});
    return () => waiting.abort();
  }, [getCoreInstances]);
  return sdk;
}

/** Draws chats and calls above the application's own screens. */
export function CorvexSdkProvider() {
  const sdk = useCorvexSdkInstance();
  return sdk ? <ChatScreens sdk={sdk} /> : null;
}

function ChatScreens({ sdk }: { sdk: CorvexSdk }) {
  const top = useSnapshot(sdk, ({ navigation }) => navigation.at(-1)?.key);
  const covered = useSnapshot(coveredChat, ({ key }) => key);
  const isShown = top !== covered;
  return (
    <ShownContext value={isShown}>
      <View style={[StyleSheet.absoluteFill, !isShown && { display: "none" }]} pointerEvents="box-none">
        {sdk.renderScreens()}
      </View>
    </ShownContext>
  );
}
