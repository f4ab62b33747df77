import { SafeAreaProvider } from "react-native-safe-area-context";
import { Provider } from "react-redux";
import { App } from "./App";
import { KeyboardRoot } from "./platform/KeyboardRoot";
import { useAppFonts } from "./platform/useAppFonts";
import { createAppStore } from "./store/createAppStore";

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
