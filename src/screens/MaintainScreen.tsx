/*
 * Renders a fixed notice, the theme's image followed by a message in the agent's language, inside
 * `BackButtonExit`; it holds no state and offers no control of its own.
 */
import { Image, Text, View } from "react-native";
import { BackButtonExit } from "../common/BackButtonExit";
import { useTexts } from "../languages/useTexts";
import { useTheme } from "../themes/useTheme";

export function MaintainScreen() {
  const texts = useTexts();
  const theme = useTheme();
  return (
    <BackButtonExit>
      <View style={[theme.SCREEN_BLOCK_STYLE, theme.MAINTAIN_BLOCK_STYLE]}>
        <Image source={theme.IMAGE_TIME_LEFT} style={theme.MAINTAIN_IMAGE_STYLE} />
        <Text style={theme.MAINTAIN_TEXT_STYLE}>{texts.MAINTAIN_MESSAGE_TEXT}</Text>
      </View>
    </BackButtonExit>
  );
}
