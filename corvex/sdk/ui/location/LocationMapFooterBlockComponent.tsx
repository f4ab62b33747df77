/*
 * Renders a footer with one localized button, announced as a link, and hands each press to its
 * caller through `openMapButtonPressed`. It opens no map itself and holds no state; its styles and
 * text come from `useCorvexSdk`.
 */
import { Touchable } from "kit/layers/Touchable";
import { Text, View } from "react-native";
import { useCorvexSdk } from "../useCorvexSdk";

export function LocationMapFooterBlockComponent({
  openMapButtonPressed,
}: {
  openMapButtonPressed: () => void;
}) {
  const { CustomStyle, Language } = useCorvexSdk();
  return (
    <View style={CustomStyle.getStyle("LOCATION_MAP_FOOTER_BLOCK_STYLE")}>
      <Touchable
        style={CustomStyle.getStyle("LOCATION_MAP_FOOTER_OPEN_MAP_BUTTON_BLOCK_STYLE")}
        accessibilityRole="link"
        onPress={openMapButtonPressed}
      >
        <Text style={CustomStyle.getStyle("LOCATION_MAP_FOOTER_OPEN_MAP_BUTTON_TEXT_BLOCK_STYLE")}>
          {Language.getText("LOCATION_MAP_OPEN_MAP_BUTTON_TITLE_TEXT")}
        </Text>
      </Touchable>
    </View>
  );
}
