import { Outside } from "kit/layers/Outside";
import { Touchable } from "kit/layers/Touchable";
import { useBarPadding } from "kit/layers/useBarPadding";
import type { ReactNode } from "react";
import { Text, View } from "react-native";
import { useTheme } from "../../../themes/useTheme";

interface Props {
  look: "COMMON_PRODUCTS_LIST" | "COMMON_PRODUCT_DETAILS";
  cancelTitle: string;
  onClosed: () => void;
  children: ReactNode;
}

/** A bottom sheet for `AppFullscreenModal`. A press outside closes it. */
export function ProductSheet({ look, cancelTitle, onClosed, children }: Props) {
  const theme = useTheme();
  const barPadding = useBarPadding(20);
  return (
    <View style={[theme[`${look}_BLOCK_STYLE`], barPadding]}>
      <Outside onPressed={onClosed} />
      <View style={theme[`${look}_CONTENT_BLOCK_STYLE`]}>
        {children}
        <Touchable style={theme[`${look}_CANCEL_BUTTON_BLOCK_STYLE`]} onPress={onClosed}>
          <Text style={theme[`${look}_CANCEL_BUTTON_TEXT_STYLE`]}>{cancelTitle}</Text>
        </Touchable>
      </View>
    </View>
  );
}
