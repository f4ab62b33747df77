/*
 * Renders a pressable picture whose image, styles and spoken label are passed as keys, which the
 * SDK's `CustomStyle` and `Language` resolve during rendering.
 */
import { Touchable } from "kit/layers/Touchable";
import type { ComponentProps } from "react";
import { Image } from "react-native";
import type { CorvexTextKey } from "../languages/CorvexLanguage";
import type { StyleKey } from "../themes/CustomStyle";
import { useCorvexSdk } from "../useCorvexSdk";

/**
 * The component sets these three props itself. What remains of Touchable's props, such as
 * `onPress`, is passed through unchanged.
 */
interface Props extends Omit<ComponentProps<typeof Touchable>, "style" | "accessibilityLabel" | "children"> {
  image: StyleKey & `IMAGE_${string}`;
  /** What the button does, for screen readers. */
  label: CorvexTextKey;
  blockStyle: StyleKey;
  imageStyle: StyleKey;
}

/** A button that shows only a picture. */
export function PictureButton({ image, label, blockStyle, imageStyle, ...touchable }: Props) {
  const { CustomStyle, Language } = useCorvexSdk();
  return (
    <Touchable
      style={CustomStyle.getStyle(blockStyle) as object}
      accessibilityLabel={Language.getText(label)}
      {...touchable}
    >
      <Image
        source={CustomStyle.getImage(image) as object}
        style={CustomStyle.getStyle(imageStyle) as object}
      />
    </Touchable>
  );
}
