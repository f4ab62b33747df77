import { DefaultTheme, NavigationContainer } from "@react-navigation/native";
import { EventEmitter } from "expo";
import { useState } from "react";
import { View } from "react-native";
import { useStore } from "react-redux";
import { type AppEvents, type CoreInstances, CoreInstancesContext } from "./CoreInstances";
import { AppFullscreenModal, FullscreenContent } from "./common/AppFullscreenModal";
import { StatusBarBlock } from "./common/StatusBarBlock";
import type { RouteName } from "./constants/RouteNames";
import { NavigationService } from "./navigation/NavigationService";
import { RootStack } from "./navigation/RootStack";
import { AlertHost } from "./platform/alert";
import { useBackHandler } from "./platform/useBackHandler";
import { OverlayChain } from "./services/OverlayChain";
import { SessionService } from "./services/session/SessionService";
import type { AppStore } from "./store/createAppStore";
import { colors } from "./themes/classic/tokens";
import { useTheme } from "./themes/useTheme";

const navigationTheme = { ...DefaultTheme, colors: { ...DefaultTheme.colors, background: colors.ground } };

/** The one bundle of instances, as it stands while the application runs. */
const createInstances = (store: AppStore) => {
  const getCoreInstances = () => ({ ...instances });
  const instances: CoreInstances = {
    EventEmitter: new EventEmitter<AppEvents>(),
    SipCore: null,
    NavigationService: new NavigationService(),
    SessionService: new SessionService(getCoreInstances, store),
    AppFullscreenModal: new FullscreenContent(),
    UserGuide: null,
    UpdateKyc: null,
    UpdatePassword: null,
    UserPopup: null,
    userInitialStart: () => overlays.start(),
  };
  const overlays = new OverlayChain(getCoreInstances, store);
  return { instances, getCoreInstances };
};

export function App() {
  const theme = useTheme();
  const store = useStore() as AppStore;
  const [{ instances, getCoreInstances }] = useState(() => createInstances(store));
  const [currentRouteName, setCurrentRouteName] = useState<RouteName | null>(null);

  // Asked last of all: the screen that shows is left.
  useBackHandler(() => instances.NavigationService.goBack());

  return (
    <CoreInstancesContext value={getCoreInstances}>
      <View style={theme.CONTENT_BLOCK_STYLE}>
        <StatusBarBlock />
        <NavigationContainer
          ref={instances.NavigationService.setNavigator}
          theme={navigationTheme}
          documentTitle={{ enabled: false }}
          onStateChange={() => setCurrentRouteName(instances.NavigationService.getActiveRouteName())}
        >
          <RootStack />
        </NavigationContainer>
        <AppFullscreenModal host={instances.AppFullscreenModal} />
        <AlertHost />
      </View>
    </CoreInstancesContext>
  );
}
