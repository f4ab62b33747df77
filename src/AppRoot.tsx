import { KeyboardRoot } from "kit/platform/input/KeyboardRoot";
import { SafeAreaProvider } from "react-native-safe-area-context";
import { Provider } from "react-redux";
import { App } from "./App";
import { createAppStore } from "./store/createAppStore";
import { useAppFonts } from "./themes/useAppFonts";
import { useFreshStart } from "./useFreshStart";

const store = createAppStore();

export function AppRoot() {
  const fontsReady = useAppFonts();
  const isFresh = useFreshStart();
  if (!fontsReady || !isFresh) return null;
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
