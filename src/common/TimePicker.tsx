import { withTime } from "kit/platform/input/pickedDates";
import { useState } from "react";
import { useTexts } from "../languages/useTexts";
import { DateTimePicker } from "./DateTimePicker";

interface Props {
  /** "HH:MM"; now when empty. */
  initialTime?: string | null;
  /** Given today at the picked hour and minute. */
  onSelected: (date: Date) => void;
  onClosed: () => void;
  onError: (error: unknown) => void;
}

/** Shown through `AppFullscreenModal`; each callback is the caller's cue to clear it. */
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
