import { KeyboardLift } from "kit/platform/input/KeyboardLift";
import type { ReactNode } from "react";
import { View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import type { FrameOptions } from "../router/screenOptions";
import { useCorvexSdk } from "../useCorvexSdk";
import { StatusBarBlockComponent } from "./StatusBarBlockComponent";

interface Props extends Omit<FrameOptions, "withHeader"> {
  /** The screen also takes the place of the device's status bar. */
  fullScreen?: boolean;
  /** The status bar shows light on the colour of the screen. */
  isDark?: boolean;
  children: ReactNode;
}

/** The root of every screen: it fills the area it is given and keeps its content above the keyboard. */
export function ScreenBlockComponent({
  fullScreen = false,
  isDark = false,
  withStatusbar,
  screenStyle,
  statusbarStyle,
  children,
}: Props) {
  const { defaultLayout, CustomStyle } = useCorvexSdk();
  const { bottom } = useSafeAreaInsets();
  const hasStatusBar = withStatusbar ?? defaultLayout.withStatusbar;
  return (
    <View
      style={[
        CustomStyle.getStyle("SCREEN_BLOCK_STYLE"),
        // An embedded screen ends above what its host has below it.
        hasStatusBar && { paddingBottom: bottom },
        defaultLayout.screenStyle,
        screenStyle,
      ]}
    >
      {hasStatusBar ? (
        <StatusBarBlockComponent
          {...CustomStyle.getStyle("SCREEN_STATUS_BAR_PROPS_STYLE")}
          {...defaultLayout.statusbarStyle}
          {...(isDark && CustomStyle.getStyle("SCREEN_DARK_STATUS_BAR_PROPS_STYLE"))}
          {...statusbarStyle}
          isCovered={fullScreen}
        />
      ) : null}
      <KeyboardLift style={CustomStyle.getStyle("SCREEN_CONTENT_BLOCK_STYLE")}>{children}</KeyboardLift>
    </View>
  );
}
