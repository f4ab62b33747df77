import type { ReactNode } from "react";
import { View } from "react-native";
import { useCorvexSdk } from "../useCorvexSdk";

/** Holds what a screen has below its header. */
export function ScreenBodyBlockComponent({ children }: { children: ReactNode }) {
  const { CustomStyle } = useCorvexSdk();
  return <View style={CustomStyle.getStyle("SCREEN_BODY_BLOCK_STYLE")}>{children}</View>;
}
