import { type ReactElement, Suspense } from "react";
import { View } from "react-native";
import { useTheme } from "../themes/useTheme";

function ScreenLayout({ children }: { children: ReactElement }) {
  const theme = useTheme();
  return <Suspense fallback={<View style={theme.SCREEN_BLOCK_STYLE} />}>{children}</Suspense>;
}

/** The same for every stack: screens draw their own header, and only buttons leave a screen. */
export const stackSettings = {
  screenOptions: { headerShown: false, gestureEnabled: false },
  screenLayout: ({ children }: { children: ReactElement }) => <ScreenLayout>{children}</ScreenLayout>,
};
