import { StatusBar, type StatusBarProps, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";

interface Props extends StatusBarProps {
  /** The screen extends behind the status bar, so no space is reserved for it. */
  isOverlay?: boolean;
}

/** Reserves the space of the device's status bar and sets the bar's style. */
export function StatusBarBlockComponent({ isOverlay = false, ...bar }: Props) {
  const { top } = useSafeAreaInsets();
  return (
    <View style={{ height: isOverlay ? 0 : top, backgroundColor: bar.backgroundColor }}>
      <StatusBar translucent {...bar} />
    </View>
  );
}
