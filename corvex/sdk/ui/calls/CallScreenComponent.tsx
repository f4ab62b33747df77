import type { ReactNode } from "react";
import type { FrameOptions } from "../router/screenOptions";
import { useCorvexSdk } from "../useCorvexSdk";
import { ScreenBlockComponent } from "../widgets/ScreenBlockComponent";

/** The black room of a call. */
export function CallScreenComponent({ children, ...frame }: FrameOptions & { children: ReactNode }) {
  const { CustomStyle } = useCorvexSdk();
  return (
    <ScreenBlockComponent
      {...frame}
      fullScreen
      screenStyle={[CustomStyle.getStyle("VOICE_CALL_SCREEN_BLOCK_STYLE"), frame.screenStyle]}
      statusbarStyle={{
        ...CustomStyle.getStyle("VOICE_CALL_STATUS_BAR_PROPS_STYLE"),
        ...frame.statusbarStyle,
      }}
    >
      {children}
    </ScreenBlockComponent>
  );
}
