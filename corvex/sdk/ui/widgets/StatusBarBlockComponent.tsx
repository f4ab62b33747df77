import { StatusBar, type StatusBarProps, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";

interface Props extends StatusBarProps {
  /** The screen lies under the bar, which keeps no space of its own. */
  isCovered?: boolean;
}

/** As high as the device's status bar, whose look it sets. */
export function StatusBarBlockComponent({ isCovered = false, ...bar }: Props) {
  const { top } = useSafeAreaInsets();
  return (
    <View style={{ height: isCovered ? 0 : top, backgroundColor: bar.backgroundColor }}>
      <StatusBar translucent {...bar} />
    </View>
  );
}
