import { type ReactElement, Suspense } from "react";
import { View } from "react-native";
import { MiddleBlock } from "../common/MiddleBlock";
import { useTexts } from "../languages/useTexts";
import { useTheme } from "../themes/useTheme";

function ScreenLayout({ children }: { children: ReactElement }) {
  const texts = useTexts();
  const theme = useTheme();
  const loading = (
    <View style={theme.SCREEN_BLOCK_STYLE}>
      <MiddleBlock text={texts.LOADING_TEXT} />
    </View>
  );
  return <Suspense fallback={loading}>{children}</Suspense>;
}

/** The same for every stack: screens draw their own header, and only buttons leave a screen. */
export const stackSettings = {
  screenOptions: { headerShown: false, gestureEnabled: false },
  screenLayout: ({ children }: { children: ReactElement }) => <ScreenLayout>{children}</ScreenLayout>,
};
