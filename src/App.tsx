import { createStaticNavigation, DefaultTheme } from "@react-navigation/native";
import { useBackHandler } from "kit/hooks/useBackHandler";
import { AlertHost } from "kit/layers/alert";
import { colors } from "kit/look/tokens";
import { NoticeHost } from "kit/platform/notices/pushMessaging";
import { useState } from "react";
import { View } from "react-native";
import { useStore } from "react-redux";
import { CoreInstancesContext } from "./CoreInstances";
import { AppFullscreenModal } from "./common/AppFullscreenModal";
import { CorvexSdkProvider } from "./common/CorvexSdkProvider";
import { SipCoreProvider } from "./common/SipCoreProvider";
import { StatusBarBlock } from "./common/StatusBarBlock";
import type { RouteName } from "./constants/RouteNames";
import { createCoreInstances } from "./createCoreInstances";
import { NotificationRouter } from "./navigation/NotificationRouter";
import { allRoutes } from "./navigation/routes/allRoutes";
import { UpdateDialog } from "./overlays/UpdateDialog";
import { InstallAttribution } from "./services/InstallAttribution";
import { handOver } from "./services/waitForInstance";
import type { AppStore } from "./store/createAppStore";
import { alertStyles, noticeStyles } from "./themes/classic/systemDialogs";
import { useTheme } from "./themes/useTheme";

const Screens = createStaticNavigation(allRoutes);
const navigationTheme = { ...DefaultTheme, colors: { ...DefaultTheme.colors, background: colors.ground } };

export function App() {
  const theme = useTheme();
  const store = useStore() as AppStore;
  const [{ instances, getCoreInstances }] = useState(() => createCoreInstances(store));
  const [currentRouteName, setCurrentRouteName] = useState<RouteName | null>(null);

  // Asked last of all: the screen that shows is left.
  useBackHandler(() => instances.NavigationService.goBack(), "application");

  return (
    <CoreInstancesContext value={getCoreInstances}>
      <View style={theme.CONTENT_BLOCK_STYLE}>
        <AlertHost styles={alertStyles}>
          <AppFullscreenModal host={instances.AppFullscreenModal}>
            <StatusBarBlock />
            <Screens
              ref={instances.NavigationService.setNavigator}
              theme={navigationTheme}
              documentTitle={{ enabled: false }}
              onStateChange={() => setCurrentRouteName(instances.NavigationService.getActiveRouteName())}
            />
            <SipCoreProvider initDone={(sipCore) => handOver(instances, "SipCore", sipCore)} />
            <CorvexSdkProvider />
            <InstallAttribution />
            {currentRouteName ? (
              <>
                <UpdateDialog />
                <NotificationRouter />
              </>
            ) : null}
          </AppFullscreenModal>
        </AlertHost>
        <NoticeHost styles={noticeStyles} />
      </View>
    </CoreInstancesContext>
  );
}
