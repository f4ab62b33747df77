import { KeyboardRoot } from "kit/platform/input/KeyboardRoot";
import { SafeAreaProvider } from "react-native-safe-area-context";
import { Provider } from "react-redux";
import { App } from "./App";
import { createAppStore } from "./store/createAppStore";
import { useAppFonts } from "./themes/useAppFonts";

const store = createAppStore();

export function AppRoot() {
  const fontsReady = useAppFonts();
  if (!fontsReady) return null;
  return (
    <Provider store={store}>
      <SafeAreaProvider>
        <KeyboardRoot>
          <App />
        </KeyboardRoot>
      </SafeAreaProvider>
    </Provider>
  );
}
