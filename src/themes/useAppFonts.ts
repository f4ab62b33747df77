import { useFonts } from "expo-font";

/** Answers true when texts can be drawn; a font that fails to load must not hold the application up. */
export function useAppFonts(): boolean {
  const [loaded, error] = useFonts({
    "Manrope-Medium": require("../static/fonts/Manrope-Medium.ttf"),
    "Manrope-Bold": require("../static/fonts/Manrope-Bold.ttf"),
    "Manrope-ExtraBold": require("../static/fonts/Manrope-ExtraBold.ttf"),
  });
  return loaded || error !== null;
}
