import { useIsFocused } from "@react-navigation/native";
import { ErrorBoundary } from "kit/layers/ErrorBoundary";
import { OutOfReach } from "kit/layers/OutOfReach";
import type { ReactNode } from "react";
import { View } from "react-native";
import { MiddleBlock } from "../common/MiddleBlock";
import { useTexts } from "../languages/useTexts";
import { useTheme } from "../themes/useTheme";
import { useAppNavigation } from "./useAppNavigation";

/**
 * A screen that cannot be drawn says so, and leads back. The Tab key and screen readers pass over one that does
 * not show.
 */
export function ScreenBoundary({ children }: { children: ReactNode }) {
  const isFocused = useIsFocused();
  return (
    <OutOfReach style={{ flex: 1 }} when={!isFocused}>
      <ErrorBoundary fallback={(retry) => <BrokenScreen retry={retry} />}>{children}</ErrorBoundary>
    </OutOfReach>
  );
}

function BrokenScreen({ retry }: { retry: () => void }) {
  const texts = useTexts();
  const theme = useTheme();
  const navigation = useAppNavigation();
  // Where nothing lies below, and on a tab that stays, the screen gets another chance.
  const onBackButtonPressed = () => {
    navigation.goBack();
    retry();
  };
  return (
    <View style={theme.SCREEN_BLOCK_STYLE}>
      <MiddleBlock
        text={texts.ALERT_MESSAGE_ERROR_GENERAL_TEXT}
        buttonText={texts.SPOKEN_BACK_TEXT}
        onButtonPressed={onBackButtonPressed}
      />
    </View>
  );
}
