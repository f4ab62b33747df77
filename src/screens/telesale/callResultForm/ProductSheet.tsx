/*
 * Gives the list of products and the details sheet their common frame: the content, a cancel
 * button below it and an area around it that reacts to presses. It holds no state and does not
 * hide itself; `onClosed` must do that.
 */
import { OutsidePressArea } from "kit/layers/OutsidePressArea";
import { Touchable } from "kit/layers/Touchable";
import { useSafeAreaPadding } from "kit/layers/useSafeAreaPadding";
import type { ReactNode } from "react";
import { Text, View } from "react-native";
import { useTheme } from "../../../themes/useTheme";

interface Props {
  /**
   * The prefix of the theme keys, limited to the two sheets.
   */
  look: "COMMON_PRODUCTS_LIST" | "COMMON_PRODUCT_DETAILS";
  cancelTitle: string;
  onClosed: () => void;
  children: ReactNode;
}

/** A bottom sheet for `AppFullscreenModal`. A press outside closes it. */
export function ProductSheet({ look, cancelTitle, onClosed, children }: Props) {
  const theme = useTheme();
  const safeAreaPadding = useSafeAreaPadding(20);
  // The press area comes before the content, so that the content is drawn above it.
  return (
    <View style={[theme[`${look}_BLOCK_STYLE`], safeAreaPadding]}>
      <OutsidePressArea onPressed={onClosed} />
      <View style={theme[`${look}_CONTENT_BLOCK_STYLE`]}>
        {children}
        <Touchable style={theme[`${look}_CANCEL_BUTTON_BLOCK_STYLE`]} onPress={onClosed}>
          <Text style={theme[`${look}_CANCEL_BUTTON_TEXT_STYLE`]}>{cancelTitle}</Text>
        </Touchable>
      </View>
    </View>
  );
}
