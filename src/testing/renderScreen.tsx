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

// The first run on a machine compiles what a screen loads on demand while the test waits for it.
configure({ asyncUtilTimeout: 10_000 });

beforeAll(() => loadTexts(LanguageTypes.LANGUAGE_TYPE_EN));

const noMargins = {
  frame: { x: 0, y: 0, width: 390, height: 844 },
  insets: { top: 0, right: 0, bottom: 0, left: 0 },
};

/** What a session connects to in the background would keep the test run alive. */
function SessionEnd({ onUnmounted }: { onUnmounted: () => void }) {
  useEffect(() => onUnmounted, [onUnmounted]);
  return null;
}

/** Draws a screen in English inside the application's own frame, without the other screens. */
export function renderScreen(screen: ReactElement, session: AuthenticatedData | null = null) {
  const store = createAppStore();
  store.dispatch(changeLanguage("en"));
  store.dispatch(changeAuthenticatedData(session));
  const { instances, getCoreInstances } = createCoreInstances(store);
  const endSession = () => {
    // The answer to a login may still be under way.
    instances.SessionService.startSession = async () => {};
    instances.SipCore = null;
    instances.SessionService.endSdkSessions();
    store.dispatch(changeAuthenticatedData(null));
  };
  const view = render(
    <Provider store={store}>
      <SafeAreaProvider initialMetrics={noMargins}>
        <CoreInstancesContext value={getCoreInstances}>
          <AppFullscreenModal host={instances.AppFullscreenModal}>{screen}</AppFullscreenModal>
        </CoreInstancesContext>
        <SessionEnd onUnmounted={endSession} />
      </SafeAreaProvider>
    </Provider>,
  );
  return { ...view, store, instances };
}
