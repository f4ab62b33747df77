/*
 * Keeps the date that the wheel reports as a draft and hands it to `onSelected` only when Done is
 * pressed. Cancel drops the draft and calls `onClosed`. The mode decides which group of theme
 * styles and which spoken label are used.
 */
import { DateTimeWheel } from "kit/platform/input/DateTimeWheel";
import type { DateTimePickerProps } from "kit/platform/input/dateTimeTypes";
import { useState } from "react";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { useTexts } from "../languages/useTexts";
import { useTheme } from "../themes/useTheme";
import { PickerPanel } from "./PickerPanel";

/** A panel with a wheel on iPhones, or with the browser's own date or time input. */
export function DateTimePicker(props: DateTimePickerProps) {
  const texts = useTexts();
  const theme = useTheme();
  const { bottom } = useSafeAreaInsets();
  // Prefix of the theme keys below: "date" gives `COMMON_DATE_PICKER_BLOCK_STYLE`, for example.
  const look = props.mode === "date" ? "COMMON_DATE_PICKER" : "COMMON_TIME_PICKER";
  // Starts from `props.value` and does not follow later changes of it. While it is null, the wheel
  // shows `props.value` again and Done does nothing.
  const [value, setValue] = useState<Date | null>(props.value);
  return (
    <PickerPanel
      look={look}
      layerStyle={theme[`${look}_BLOCK_STYLE`]}
      sheetStyle={[theme[`${look}_CONTENT_BLOCK_STYLE`], { paddingBottom: bottom }]}
      cancelText={props.cancelText}
      doneText={props.doneText}
      onCancelPressed={props.onClosed}
      onDonePressed={() => value && props.onSelected(value)}
    >
      <DateTimeWheel
        mode={props.mode}
        value={value ?? props.value}
        minimumDate={props.minimumDate}
        maximumDate={props.maximumDate}
        onChange={setValue}
        label={props.mode === "date" ? texts.SPOKEN_DATE_TEXT : texts.SPOKEN_TIME_TEXT}
        style={theme[`${look}_INPUT_TEXT_STYLE`]}
      />
    </PickerPanel>
  );
}
