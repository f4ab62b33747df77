import { useSnapshot } from "kit/hooks/useSnapshot";
import { ErrorBoundary } from "kit/layers/ErrorBoundary";
import { Inert } from "kit/layers/Inert";
import { lazyComponent } from "kit/layers/lazyComponent";
import { PlaneContext } from "kit/layers/stackingOrder";
import { layerFocus } from "kit/platform/input/layerFocus";
import { ignoreDoublePress } from "kit/platform/input/pressFilter";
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

/** Renders a screen by its name. The code of all screens is lazy-loaded. */
const NamedScreen = lazyComponent(async () => {
  const { BrokenScreenComponent, ...others } = await import("./chatScreens");
  const screens: Screens = others;
  return function NamedScreen({ screen, options }: Omit<ScreenElementProps<ScreenName>, "sdk">) {
    const Screen = screens[screen] as ComponentType<object>;
    // Embedded screens are covered by the error boundary of the host application.
    if (!options.withBackButtonHandler) return <Screen {...options} />;
    return (
      <ErrorBoundary fallback={() => <BrokenScreenComponent {...options} />}>
        <Screen {...options} />
      </ErrorBoundary>
    );
  };
});

/**
 * The content of an embedded screen. It shows a loading text until the code of the screens is loaded. Full-screen
 * components show none, because the text would cover the application, and the user could not go back.
 */
const EmbeddedContent = lazyComponent(NamedScreen.load, () => <EmptyBlockComponent emptyText="" isLoading />);

/** Preloads the code of the screens, because an incoming call rings only after its screen has been loaded. */
export const preloadScreens = () => NamedScreen.load().catch(() => {});

/** A screen that is rendered within a screen of the host application. */
export function EmbeddedScreen<Name extends ScreenName>({ sdk, ...screen }: ScreenElementProps<Name>) {
  return (
    <CorvexSdkContext value={sdk}>
      <EmbeddedContent {...screen} />
    </CorvexSdkContext>
  );
}

/** Removes the focus from the covered content, and restores it when the screen closes. */
function FocusRestorer() {
  useLayoutEffect(() => layerFocus.suspend(), []);
  return null;
}

/**
 * The SDK's open screens, which the host application renders on top of its own. Covered screens stay mounted, but are
 * inert.
 */
export function CorvexScreens({ sdk }: { sdk: CorvexSdk }) {
  const { navigation, visibleEntry } = useSnapshot(sdk, (snapshot) => snapshot);
  useEffect(() => sdk.followApplicationState(), [sdk]);
  const top = navigation.at(-1)?.key;
  useLayoutEffect(() => {
    if (top === undefined) return;
    ignoreDoublePress();
    return ignoreDoublePress;
  }, [top]);
  return navigation.map(({ key, screen, options }) => (
    <Inert key={key} style={StyleSheet.absoluteFill} when={key !== top}>
      {/* Must be mounted before the screen, because some screens focus a text field at once. */}
      <FocusRestorer />
      <PlaneContext value={{ plane: "chat", isShown: key === visibleEntry?.key }}>
        <CorvexSdkContext value={sdk}>
          <NamedScreen screen={screen} options={options as ScreenProps<ScreenName>} />
        </CorvexSdkContext>
      </PlaneContext>
    </Inert>
  ));
}
