import type { ReactNode } from "react";
import { View } from "react-native";
import { useCorvexSdk } from "../useCorvexSdk";

/** The part of a screen below its header. */
export function ScreenBodyBlockComponent({ children }: { children: ReactNode }) {
  const { CustomStyle } = useCorvexSdk();
  return <View style={CustomStyle.getStyle("SCREEN_BODY_BLOCK_STYLE")}>{children}</View>;
}
