import { Image, Platform } from "react-native";
import type { NameWith } from "../../themes/ThemeStyles";
import { useTheme } from "../../themes/useTheme";

/** Marks a field whose value is picked from a list. */
export function PickerTriangle({ look }: { look: NameWith<"ICON_RIGHT_IOS_STYLE"> }) {
  const theme = useTheme();
  return (
    <Image
      source={theme.IMAGE_TRIANGLE_DOWN}
      style={[
        theme[`${look}_ICON_RIGHT_STYLE`],
        Platform.OS === "ios" && theme[`${look}_ICON_RIGHT_IOS_STYLE`],
      ]}
    />
  );
}
