/*
 * Builds the root of the component tree and connects the shared instances to it. `App` creates the
 * instances from the Redux store and hands `getCoreInstances` down through context. The navigator
 * registers itself with `NavigationService`, which then serves the Back handler and supplies the
 * active route name on each state change. That name and the login state decide when the update
 * dialog, the notification router and the telephone line are mounted.
 */
import { createStaticNavigation, DefaultTheme } from "@react-navigation/native";
import { useBackHandler } from "kit/hooks/useBackHandler";
import { AlertHost } from "kit/layers/alert";
import { lazyComponent } from "kit/layers/lazyComponent";
import { colors } from "kit/look/tokens";
import { NotificationHost } from "kit/platform/notifications/pushMessaging";
import { useState } from "react";
import { View } from "react-native";
import { useStore } from "react-redux";
import { CoreInstancesContext } from "./CoreInstances";
import { AppFullscreenModal } from "./common/AppFullscreenModal";
import { BottomSafeArea } from "./common/BottomSafeArea";
import { CorvexSdkProvider } from "./common/CorvexSdkProvider";
import { StatusBarBlock } from "./common/StatusBarBlock";
import type { RouteName } from "./constants/RouteNames";
import { createCoreInstances } from "./createCoreInstances";
import type { SipCore } from "./libs/sip/SipCore";
import { NotificationRouter } from "./navigation/NotificationRouter";
import { allRoutes } from "./navigation/routes/allRoutes";
import { UpdateDialog } from "./overlays/UpdateDialog";
import { InstallAttribution } from "./services/InstallAttribution";
import { provideInstance } from "./services/waitForInstance";
import type { AppStore } from "./store/createAppStore";
import { useAuthenticatedData } from "./store/hooks";
import { alertStyles, browserNotificationStyles } from "./themes/classic/systemDialogs";
import { useTheme } from "./themes/useTheme";

const Screens = createStaticNavigation(allRoutes);
/**
 * Loaded through a dynamic import; `SipCore` above is a type-only import, so it adds no code here
 * either.
 */
const SipCoreProvider = lazyComponent(async () => (await import("./common/SipCoreProvider")).SipCoreProvider);
/**
 * Spreads the defaults at both levels, because a bare `colors` object would drop every default
 * colour except the background.
 */
const navigationTheme = {
  ...DefaultTheme,
  colors: { ...DefaultTheme.colors, background: colors.background },
};

export function App() {
  const theme = useTheme();
  const store = useStore() as AppStore;
  // The initializer form keeps the first result for as long as `App` is mounted. A direct call
  // would create new instances on every render, and the navigator and overlays would lose their
  // shared state.
  const [{ instances, getCoreInstances }] = useState(() => createCoreInstances(store));
  // Null until `onStateChange` first yields a route name, which holds back the update dialog and
  // the notification router.
  const [currentRouteName, setCurrentRouteName] = useState<RouteName | null>(null);

  const isLoggedIn = useAuthenticatedData() !== null;
  // Keeps the provider mounted after a logout. If the agent logs out before the line exists, both
  // flags are false and the provider unmounts.
  const [hasSipCore, setHasSipCore] = useState(false);
  const onSipCoreCreated = (sipCore: SipCore) => {
    provideInstance(instances, "SipCore", sipCore);
    setHasSipCore(true);
  };

  // Closes the current screen if no other handler has handled Back. This handler runs last, because `App` is rendered
  // before all other components.
  useBackHandler(() => instances.NavigationService.goBack());

  return (
    <CoreInstancesContext value={getCoreInstances}>
      <View style={theme.CONTENT_BLOCK_STYLE}>
        <AlertHost styles={alertStyles}>
          <AppFullscreenModal host={instances.AppFullscreenModal}>
            <StatusBarBlock />
            <CorvexSdkProvider>
              <BottomSafeArea>
                <Screens
                  ref={(navigator) => instances.NavigationService.setNavigator(navigator)}
                  theme={navigationTheme}
                  documentTitle={{ enabled: false }}
                  onStateChange={() => setCurrentRouteName(instances.NavigationService.getActiveRouteName())}
                />
              </BottomSafeArea>
            </CorvexSdkProvider>
            {/* Creates the telephone line at the first login. Stays mounted, so that later agents use the same line. */}
            {isLoggedIn || hasSipCore ? <SipCoreProvider initDone={onSipCoreCreated} /> : null}
            <InstallAttribution />
            {currentRouteName ? (
              <>
                <UpdateDialog />
                <NotificationRouter />
              </>
            ) : null}
          </AppFullscreenModal>
        </AlertHost>
        <NotificationHost styles={browserNotificationStyles} />
      </View>
    </CoreInstancesContext>
  );
}
