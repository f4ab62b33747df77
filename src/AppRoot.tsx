import { KeyboardRoot } from "kit/platform/input/KeyboardRoot";
import { Dimensions } from "react-native";
import { initialWindowMetrics, SafeAreaProvider } from "react-native-safe-area-context";
import { Provider } from "react-redux";
import { App } from "./App";
import { createAppStore } from "./store/createAppStore";
import { useAppFonts } from "./themes/useAppFonts";
import { useReloadOnRemount } from "./useReloadOnRemount";

/**
 * The window's size and safe area for the first render. Browsers measure the safe area only after that, so until then
 * the application uses the whole window.
 */
const windowMetrics = initialWindowMetrics ?? {
  frame: { x: 0, y: 0, ...Dimensions.get("window") },
  insets: { top: 0, right: 0, bottom: 0, left: 0 },
};

const store = createAppStore();

export function AppRoot() {
  const fontsReady = useAppFonts();
  const isFirstMount = useReloadOnRemount();
  if (!fontsReady || !isFirstMount) return null;
  return (
    <Provider store={store}>
      <SafeAreaProvider initialMetrics={windowMetrics}>
        <KeyboardRoot>
          <App />
        </KeyboardRoot>
      </SafeAreaProvider>
    </Provider>
  );
}
