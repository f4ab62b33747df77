import { Touchable } from "kit/layers/Touchable";
import { Image, type ImageSourcePropType } from "react-native";
import { useTheme } from "../../../themes/useTheme";

interface Props {
  title: string;
  image: ImageSourcePropType;
  disabled?: boolean;
  onPress: () => void;
}

/** A white ring that can be seen on any video. */
export function RoundButton({ title, image, disabled, onPress }: Props) {
  const theme = useTheme();
  return (
    <Touchable
      accessibilityLabel={title}
      disabled={disabled}
      style={[
        theme.APPLICATION_VIDEO_RECORDING_BUTTON_BLOCK_STYLE,
        disabled && theme.APPLICATION_VIDEO_RECORDING_BUTTON_DISABLE_STYLE,
      ]}
      onPress={onPress}
    >
      <Image source={image} style={theme.APPLICATION_VIDEO_RECORDING_BUTTON_IMAGE_STYLE} />
    </Touchable>
  );
}
