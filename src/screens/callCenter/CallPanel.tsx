import { announce } from "kit/platform/input/announce";
import { useKeyboardShown } from "kit/platform/input/useKeyboardShown";
import { type ReactNode, useEffect } from "react";
import { Image, Text, View } from "react-native";
import { useTheme } from "../../themes/useTheme";

interface Props {
  /** Told to who cannot see how the call goes. */
  spokenState: string;
  /** Below the contact's picture. */
  time?: string;
  name: string;
  /** Before the number. */
  direction?: string;
  phone: string;
  status?: ReactNode;
  /** The row of buttons, or what takes its place. */
  controls: ReactNode;
}

/** Who is on the line, and how to answer or end the call. It stays in view while the ticket below it scrolls. */
export function CallPanel({ spokenState, time, name, direction, phone, status, controls }: Props) {
  const theme = useTheme();
  // On small phones the keyboard and the whole panel would leave nothing of the ticket.
  const showsContact = !useKeyboardShown();
  useEffect(() => {
    if (spokenState) announce(spokenState);
  }, [spokenState]);
  return (
    <View style={theme.CALL_CENTER_CALL_INFORMATION_BLOCK_STYLE}>
      {showsContact ? (
        <View style={theme.CALL_CENTER_CALL_INFORMATION_CONTACT_BLOCK_STYLE}>
          <View>
            <Image
              source={theme.IMAGE_CONTACT_AVATAR}
              style={theme.CALL_CENTER_CALL_INFORMATION_CONTACT_AVATAR_IMAGE_STYLE}
            />
            {time ? (
              <Text maxFontSizeMultiplier={1.3} style={theme.CALL_CENTER_CALL_INFORMATION_WAITING_TEXT_STYLE}>
                {time}
              </Text>
            ) : null}
          </View>
          <View style={theme.CALL_CENTER_CALL_INFORMATION_TEXTS_BLOCK_STYLE}>
            <Text
              maxFontSizeMultiplier={1.3}
              style={theme.CALL_CENTER_CALL_INFORMATION_CONTACT_NAME_TEXT_STYLE}
            >
              {name}
            </Text>
            <Text
              maxFontSizeMultiplier={1.3}
              style={theme.CALL_CENTER_CALL_INFORMATION_CONTACT_PHONE_TEXT_STYLE}
            >
              {direction}
              <Text style={theme.CALL_CENTER_CALL_INFORMATION_CONTACT_PHONE_FOCUS_TEXT_STYLE}>{phone}</Text>
            </Text>
            {status}
          </View>
        </View>
      ) : null}
      {controls}
    </View>
  );
}
