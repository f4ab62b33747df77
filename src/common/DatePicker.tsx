import { atMidnight, clampDate, withDate } from "kit/platform/input/pickedDates";
import { useState } from "react";
import { useTexts } from "../languages/useTexts";
import { DateTimePicker } from "./DateTimePicker";

interface Props {
  /** "YYYY-MM-DD"; today if empty. A day outside the limits is replaced by the nearest one within them. */
  initialDate?: string | null;
  minimumDate?: Date;
  maximumDate?: Date;
  /** Receives the selected day at local midnight. */
  onSelected: (date: Date) => void;
  onClosed: () => void;
  onError: (error: unknown) => void;
}

/** A date picker. Show it with `AppFullscreenModal`, and close it in `onSelected`, `onClosed` and `onError`. */
export function DatePicker({ initialDate, onSelected, ...props }: Props) {
  const texts = useTexts();
  const [value] = useState(() => {
    const date = initialDate ? withDate(atMidnight(new Date()), initialDate) : new Date();
    return clampDate(date, props.minimumDate, props.maximumDate);
  });
  return (
    <DateTimePicker
      {...props}
      mode="date"
      value={value}
      cancelText={texts.DATE_PICKER_CANCEL_BUTTON_TITLE_TEXT}
      doneText={texts.DATE_PICKER_DONE_BUTTON_TITLE_TEXT}
      onSelected={(date) => onSelected(atMidnight(date))}
    />
  );
}
