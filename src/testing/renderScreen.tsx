import { configure, render } from "@testing-library/react-native";
import { type ReactElement, useEffect } from "react";
import { SafeAreaProvider } from "react-native-safe-area-context";
import { Provider } from "react-redux";
import type { AuthenticatedData } from "../api/records/user";
import { CoreInstancesContext } from "../CoreInstances";
import { AppFullscreenModal } from "../common/AppFullscreenModal";
import { LanguageTypes } from "../constants/LanguageTypes";
import { createCoreInstances } from "../createCoreInstances";
import { loadTexts } from "../languages/useTexts";
import { changeAuthenticatedData, changeLanguage } from "../store/actions";
import { createAppStore } from "../store/createAppStore";

// The first test run on a machine is slow, because lazy-loaded code is compiled while a test waits for it.
configure({ asyncUtilTimeout: 10_000 });

beforeAll(() => loadTexts(LanguageTypes.LANGUAGE_TYPE_EN));

const windowMetrics = {
  frame: { x: 0, y: 0, width: 390, height: 844 },
  insets: { top: 0, right: 0, bottom: 0, left: 0 },
};

/** Runs `onUnmounted` after the test, to close the connections of a session. They would keep the test run alive. */
function OnUnmount({ onUnmounted }: { onUnmounted: () => void }) {
  useEffect(() => onUnmounted, [onUnmounted]);
  return null;
}

/** Renders a single screen in English, with the providers and overlays of the application but without a navigator. */
export function renderScreen(screen: ReactElement, session: AuthenticatedData | null = null) {
  const store = createAppStore();
  store.dispatch(changeLanguage("en"));
  store.dispatch(changeAuthenticatedData(session));
  const { instances, getCoreInstances } = createCoreInstances(store);
  const endSession = () => {
    // The response to a login may still be pending, and must not start a session any more.
    instances.SessionService.startSession = async () => {};
    instances.SipCore = null;
    instances.SessionService.endSdkSessions();
    store.dispatch(changeAuthenticatedData(null));
  };
  const view = render(
    <Provider store={store}>
      <SafeAreaProvider initialMetrics={windowMetrics}>
        <CoreInstancesContext value={getCoreInstances}>
          <AppFullscreenModal host={instances.AppFullscreenModal}>{screen}</AppFullscreenModal>
        </CoreInstancesContext>
        <OnUnmount onUnmounted={endSession} />
      </SafeAreaProvider>
    </Provider>,
  );
  return { ...view, store, instances };
}
