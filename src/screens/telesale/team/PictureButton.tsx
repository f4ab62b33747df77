/*
 * Makes the current picture pressable and lays out a camera icon after it, with styles looked up
 * in the theme by a prefix that the caller gives.
 */
import { Touchable } from "kit/layers/Touchable";
import type { ReactNode } from "react";
import { Image, View } from "react-native";
import type { NameWith } from "../../../themes/ThemeStyles";
import { useTheme } from "../../../themes/useTheme";

interface Props {
  /**
   * Prefix of the theme keys: TELESALE_TEAM_CREATE leads to
   * TELESALE_TEAM_CREATE_AVATAR_BUTTON_STYLE and two icon styles.
   */
  look: NameWith<"AVATAR_ICON_IMAGE_STYLE">;
  label: string;
  onPress: () => void;
  /** The current picture. A press on the button replaces it. */
  children: ReactNode;
}

export function PictureButton({ look, label, onPress, children }: Props) {
  const theme = useTheme();
  return (
    <Touchable style={theme[`${look}_AVATAR_BUTTON_STYLE`]} accessibilityLabel={label} onPress={onPress}>
      {children}
      <View style={theme[`${look}_AVATAR_ICON_BLOCK_STYLE`]}>
        <Image source={theme.IMAGE_CAMERA} style={theme[`${look}_AVATAR_ICON_IMAGE_STYLE`]} />
      </View>
    </Touchable>
  );
}
