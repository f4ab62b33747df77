import { useSnapshot } from "kit/hooks/useSnapshot";
import { OutOfReach } from "kit/layers/OutOfReach";
import { useEffect } from "react";
import { StyleSheet } from "react-native";
import type { CorvexSdk } from "../CorvexSdk";
import { CorvexSdkContext } from "../useCorvexSdk";
import type { ScreenName, ScreenProps } from "./screenOptions";
import { screens } from "./screens";

interface ScreenElementProps<Name extends ScreenName> {
  sdk: CorvexSdk;
  screen: Name;
  options: ScreenProps<Name>;
}

/** A screen that the host draws within one of its own. */
export function EmbeddedScreen<Name extends ScreenName>({ sdk, screen, options }: ScreenElementProps<Name>) {
  // The table holds for each name the component that takes its properties, which the compiler cannot follow.
  const Screen = screens[screen] as React.ComponentType<object>;
  return (
    <CorvexSdkContext value={sdk}>
      <Screen {...options} />
    </CorvexSdkContext>
  );
}

/**
 * The SDK's open screens. The host draws them above its own. Those that are covered stay as they are, out of reach.
 */
export function CorvexScreens({ sdk }: { sdk: CorvexSdk }) {
  const navigation = useSnapshot(sdk, (snapshot) => snapshot.navigation);
  useEffect(() => sdk.followApplicationState(), [sdk]);
  return navigation.map(({ key, screen, options }, position) => (
    <OutOfReach key={key} style={StyleSheet.absoluteFill} when={position < navigation.length - 1}>
      <EmbeddedScreen sdk={sdk} screen={screen} options={options as ScreenProps<ScreenName>} />
    </OutOfReach>
  ));
}
