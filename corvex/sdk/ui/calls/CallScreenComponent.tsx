/*
 * Wraps the children in a screen block that is always full screen and takes its base style from
 * blockStyle. The frame options are spread first, and the merged styles then replace theirs, with
 * the caller's own styles last so that they win.
 */
import type { ReactNode } from "react";
import type { FrameOptions } from "../router/screenOptions";
import { useCorvexSdk } from "../useCorvexSdk";
import { ScreenBlockComponent } from "../widgets/ScreenBlockComponent";

interface Props extends FrameOptions {
  blockStyle: "VOICE_CALL_SCREEN_BLOCK_STYLE" | "VIDEO_CALL_BLOCK_STYLE";
  children: ReactNode;
}

/** The dark full-screen frame of all call screens. */
export function CallScreenComponent({ blockStyle, children, ...frame }: Props) {
  const { CustomStyle } = useCorvexSdk();
  return (
    <ScreenBlockComponent
      {...frame}
      fullScreen
      screenStyle={[CustomStyle.getStyle(blockStyle), frame.screenStyle]}
      statusbarStyle={{
        ...CustomStyle.getStyle("CALL_STATUS_BAR_PROPS_STYLE"),
        ...frame.statusbarStyle,
      }}
    >
      {children}
    </ScreenBlockComponent>
  );
}
