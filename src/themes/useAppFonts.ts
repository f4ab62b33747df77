import { useFonts } from "expo-font";

/** Returns whether text can be rendered. A font that fails to load must not block the application. */
export function useAppFonts(): boolean {
  const [loaded, error] = useFonts({
    "Manrope-Medium": require("../static/fonts/Manrope-Medium.ttf"),
    "Manrope-Bold": require("../static/fonts/Manrope-Bold.ttf"),
    "Manrope-ExtraBold": require("../static/fonts/Manrope-ExtraBold.ttf"),
  });
  return loaded || error !== null;
}
