import { useSnapshot } from "kit/hooks/useSnapshot";
import { ErrorBoundary } from "kit/layers/ErrorBoundary";
import { OutOfReach } from "kit/layers/OutOfReach";
import { onDemand } from "kit/layers/onDemand";
import { PlaneContext } from "kit/layers/places";
import { layerFocus } from "kit/platform/input/layerFocus";
import { shieldPresses } from "kit/platform/input/pressShield";
import { type ComponentType, useEffect, useLayoutEffect } from "react";
import { StyleSheet } from "react-native";
import type { CorvexSdk } from "../CorvexSdk";
import { CorvexSdkContext } from "../useCorvexSdk";
import { EmptyBlockComponent } from "../widgets/EmptyBlockComponent";
import type { ScreenName, ScreenProps } from "./screenOptions";

interface ScreenElementProps<Name extends ScreenName> {
  sdk: CorvexSdk;
  screen: Name;
  options: ScreenProps<Name>;
}

type Screens = { [Name in ScreenName]: ComponentType<ScreenProps<Name>> };

/** Draws a screen of a name that is known only when it opens. */
const NamedScreen = onDemand(async () => {
  const { BrokenScreenComponent, ...others } = await import("./chatScreens");
  const screens: Screens = others;
  return function NamedScreen({ screen, options }: Omit<ScreenElementProps<ScreenName>, "sdk">) {
    const Screen = screens[screen] as ComponentType<object>;
    // The host looks after the screens within its own.
    if (!options.withBackButtonHandler) return <Screen {...options} />;
    return (
      <ErrorBoundary fallback={() => <BrokenScreenComponent {...options} />}>
        <Screen {...options} />
      </ErrorBoundary>
    );
  };
});

/** Tells that it loads. A screen over the host's does not: it could not be left yet. */
const HostedScreen = onDemand(NamedScreen.load, () => <EmptyBlockComponent emptyText="" isLoading />);

/** Before anybody calls: a call that comes in rings here only once there is a screen to answer it on. */
export const loadScreens = () => NamedScreen.load().catch(() => {});

/** A screen that the host draws within one of its own. */
export function EmbeddedScreen<Name extends ScreenName>({ sdk, ...screen }: ScreenElementProps<Name>) {
  return (
    <CorvexSdkContext value={sdk}>
      <HostedScreen {...screen} />
    </CorvexSdkContext>
  );
}

/** Takes the focus from what a screen covers, and gives it back when the screen closes. */
function CoveredFocus() {
  useLayoutEffect(() => layerFocus.leave(), []);
  return null;
}

/**
 * The SDK's open screens. The host draws them above its own. Those that are covered stay as they are, out of reach.
 */
export function CorvexScreens({ sdk }: { sdk: CorvexSdk }) {
  const { navigation, shown } = useSnapshot(sdk, (snapshot) => snapshot);
  useEffect(() => sdk.followApplicationState(), [sdk]);
  const top = navigation.at(-1)?.key;
  useLayoutEffect(() => {
    if (top === undefined) return;
    shieldPresses();
    return shieldPresses;
  }, [top]);
  return navigation.map(({ key, screen, options }) => (
    <OutOfReach key={key} style={StyleSheet.absoluteFill} when={key !== top}>
      {/* Before the screen, some of whose fields take the focus at once. */}
      <CoveredFocus />
      <PlaneContext value={{ plane: "chat", isShown: key === shown?.key }}>
        <CorvexSdkContext value={sdk}>
          <NamedScreen screen={screen} options={options as ScreenProps<ScreenName>} />
        </CorvexSdkContext>
      </PlaneContext>
    </OutOfReach>
  ));
}
