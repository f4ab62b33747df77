import { KeyboardAvoidingBlock } from "kit/platform/input/KeyboardAvoidingBlock";
import type { ReactNode } from "react";
import { View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import type { FrameOptions } from "../router/screenOptions";
import { useCorvexSdk } from "../useCorvexSdk";
import { StatusBarBlockComponent } from "./StatusBarBlockComponent";

interface Props extends Omit<FrameOptions, "withHeader"> {
  /** The screen extends behind the device's status bar. */
  fullScreen?: boolean;
  /** The screen is dark, so the status bar needs light text. */
  isDark?: boolean;
  children: ReactNode;
}

/** The root view of every screen. It keeps the content above the keyboard. */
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
        // Leaves space for the safe area at the bottom. Screens without a status bar are embedded, so the host
        // application does this.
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
          isOverlay={fullScreen}
        />
      ) : null}
      <KeyboardAvoidingBlock style={CustomStyle.getStyle("SCREEN_CONTENT_BLOCK_STYLE")}>
        {children}
      </KeyboardAvoidingBlock>
    </View>
  );
}
