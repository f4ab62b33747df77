/*
 * Places a ready-formatted time above or beside a block of buttons, as the styles decide.
 * Formatting stays with the callers, because recording shows one time and playback shows a
 * position and a length.
 */
import type { ReactNode } from "react";
import { Text, View } from "react-native";
import { useCorvexSdk } from "../useCorvexSdk";

/** The recorder's layout, for recording and for playback. */
export function TimeAndButtons({ time, children }: { time: string; children: ReactNode }) {
  const { CustomStyle } = useCorvexSdk();
  return (
    <>
      <View style={CustomStyle.getStyle("CHAT_INPUT_FILE_BOX_AUDIO_RECORDING_TIME_BLOCK_STYLE")}>
        <Text style={CustomStyle.getStyle("CHAT_INPUT_FILE_BOX_AUDIO_RECORDING_TIME_TEXT_STYLE")}>
          {time}
        </Text>
      </View>
      <View style={CustomStyle.getStyle("CHAT_INPUT_FILE_BOX_AUDIO_RECORDING_CONTROL_BLOCK_STYLE")}>
        {children}
      </View>
    </>
  );
}
