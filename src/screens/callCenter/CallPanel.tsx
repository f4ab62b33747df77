import { announce } from "kit/platform/input/announce";
import { useKeyboardShown } from "kit/platform/input/useKeyboardShown";
import { type ReactNode, useEffect } from "react";
import { Image, Text, View } from "react-native";
import type { NameWith } from "../../themes/ThemeStyles";
import { useTheme } from "../../themes/useTheme";

interface Props {
  look: NameWith<"CALL_INFORMATION_TEXTS_BLOCK_STYLE">;
  /** Told to who cannot see how the call goes. */
  spokenState: string;
  /** Below the contact's picture. */
  time?: ReactNode;
  name: string;
  /** Below the name: the number, and how the call goes. */
  children: ReactNode;
  /** The row of buttons, or what takes its place. */
  controls: ReactNode;
}

/** Who is on the line, and how to answer or end the call. It stays in view while the ticket below it scrolls. */
export function CallPanel({ look, spokenState, time, name, children, controls }: Props) {
  const theme = useTheme();
  // On small phones the keyboard and the whole panel would leave nothing of the ticket.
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
