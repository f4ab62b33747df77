/*
 * Draws an image button whose two styles are looked up in the theme by a common name prefix.
 */
import { Touchable } from "kit/layers/Touchable";
import { Image, type ImageSourcePropType } from "react-native";
import type { NameWith } from "../../../themes/ThemeStyles";
import { useTheme } from "../../../themes/useTheme";

interface Props {
  /**
   * A prefix for which the theme has both styles; a missing one is a type error.
   */
  look: NameWith<"BUTTON_BLOCK_STYLE"> & NameWith<"BUTTON_IMAGE_STYLE">;
  /**
   * Not drawn; it is the label for screen readers.
   */
  title: string;
  image: ImageSourcePropType;
  disabled?: boolean;
  onPress: () => void;
}

export function RoundButton({ look, title, image, disabled, onPress }: Props) {
  const theme = useTheme();
  return (
    <Touchable
      accessibilityLabel={title}
      disabled={disabled}
      style={[
        theme[`${look}_BUTTON_BLOCK_STYLE`],
        disabled && theme.APPLICATION_VIDEO_RECORDING_BUTTON_DISABLE_STYLE,
      ]}
      onPress={onPress}
    >
      <Image source={image} style={theme[`${look}_BUTTON_IMAGE_STYLE`]} />
    </Touchable>
  );
}
