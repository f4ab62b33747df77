import { StatusBar, type StatusBarProps, type StyleProp, View, type ViewStyle } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { useTheme } from "../themes/useTheme";

interface Props {
  containerStyle?: StyleProp<ViewStyle>;
  statusBarStyle?: StatusBarProps;
}

/** Reserves the space of the device's status bar and sets the bar's style. */
export function StatusBarBlock({ containerStyle, statusBarStyle }: Props) {
  const theme = useTheme();
  const { top } = useSafeAreaInsets();
  return (
    <View style={[theme.STATUS_BAR_STYLE_CONTAINER_STYLE, containerStyle, { height: top }]}>
      <StatusBar {...theme.STATUS_BAR_STYLE} {...statusBarStyle} />
    </View>
  );
}

/** The status bar while a dimmed backdrop covers the application. */
export function FullScreenStatusBarBlock() {
  const theme = useTheme();
  return (
    <StatusBarBlock
      containerStyle={theme.STATUS_BAR_FULL_SCREEN_STYLE_CONTAINER_STYLE}
      statusBarStyle={theme.STATUS_BAR_FULL_SCREEN_STYLE}
    />
  );
}
