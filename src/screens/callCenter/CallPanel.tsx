import { announce } from "kit/platform/input/announce";
import { useKeyboardShown } from "kit/platform/input/useKeyboardShown";
import { type ReactNode, useEffect } from "react";
import { Image, Text, View } from "react-native";
import type { NameWith } from "../../themes/ThemeStyles";
import { useTheme } from "../../themes/useTheme";

interface Props {
  look: NameWith<"CALL_INFORMATION_TEXTS_BLOCK_STYLE">;
  /** The state of the call, for screen readers. */
  spokenState: string;
  /** Shown below the contact's picture. */
  time?: ReactNode;
  name: string;
  /** Shown below the name, such as the phone number and the state of the call. */
  children: ReactNode;
  /** The call buttons, or the bar that shows a second incoming call. */
  controls: ReactNode;
}

/** The contact and the buttons that control the call. Stays in view while the ticket below it scrolls. */
export function CallPanel({ look, spokenState, time, name, children, controls }: Props) {
  const theme = useTheme();
  // Hidden while the agent types: on small phones, the panel and the keyboard would leave no space for the ticket.
  const showsContact = !useKeyboardShown();
  useEffect(() => {
    if (spokenState) announce(spokenState);
  }, [spokenState]);
  return (
    <View style={theme[`${look}_CALL_INFORMATION_BLOCK_STYLE`]}>
      {showsContact ? (
        <View style={theme[`${look}_CALL_INFORMATION_CONTACT_BLOCK_STYLE`]}>
          <View style={theme[`${look}_CALL_INFORMATION_CONTACT_AVATAR_BLOCK_STYLE`]}>
            <Image
              source={theme.IMAGE_CONTACT_AVATAR}
              style={theme[`${look}_CALL_INFORMATION_CONTACT_AVATAR_IMAGE_STYLE`]}
            />
            {time}
          </View>
          <View style={theme[`${look}_CALL_INFORMATION_TEXTS_BLOCK_STYLE`]}>
            <Text
              numberOfLines={3}
              maxFontSizeMultiplier={1.3}
              style={theme[`${look}_CALL_INFORMATION_CONTACT_NAME_TEXT_STYLE`]}
            >
              {name}
            </Text>
            {children}
          </View>
        </View>
      ) : null}
      {controls}
    </View>
  );
}
