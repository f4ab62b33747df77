import { withTime } from "kit/platform/input/pickedDates";
import { useState } from "react";
import { useTexts } from "../languages/useTexts";
import { DateTimePicker } from "./DateTimePicker";

interface Props {
  /** "HH:MM"; the current time if empty. */
  initialTime?: string | null;
  /** Receives today's date with the selected hour and minute. */
  onSelected: (date: Date) => void;
  onClosed: () => void;
  onError: (error: unknown) => void;
}

/** A time picker. Show it with `AppFullscreenModal`, and close it in `onSelected`, `onClosed` and `onError`. */
export function TimePicker({ initialTime, ...props }: Props) {
  const texts = useTexts();
  const [value] = useState(() => (initialTime ? withTime(new Date(), initialTime) : new Date()));
  return (
    <DateTimePicker
      {...props}
      mode="time"
      value={value}
      cancelText={texts.TIME_PICKER_CANCEL_BUTTON_TITLE_TEXT}
      doneText={texts.TIME_PICKER_DONE_BUTTON_TITLE_TEXT}
    />
  );
}
