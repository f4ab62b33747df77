import { Touchable } from "kit/layers/Touchable";
import type { ReactNode } from "react";
import { Image, View } from "react-native";
import { useTheme } from "../../../themes/useTheme";

interface Props {
  label: string;
  onPress: () => void;
  /** The picture that a press changes. */
  children: ReactNode;
}

export function PictureButton({ label, onPress, children }: Props) {
  const theme = useTheme();
  return (
    <Touchable style={theme.TELESALE_TEAM_PICTURE_BUTTON_STYLE} accessibilityLabel={label} onPress={onPress}>
      {children}
      <View style={theme.TELESALE_TEAM_PICTURE_ICON_BLOCK_STYLE}>
        <Image source={theme.IMAGE_CAMERA} style={theme.TELESALE_TEAM_PICTURE_ICON_IMAGE_STYLE} />
      </View>
    </Touchable>
  );
}
