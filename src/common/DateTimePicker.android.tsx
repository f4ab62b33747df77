/*
 * Turns the imperative Android dialog into a component: mounting opens it, and unmounting
 * dismisses it. Its results come back through the callbacks in the props.
 */
import { DateTimePickerAndroid } from "@react-native-community/datetimepicker";
import type { DateTimePickerProps } from "kit/platform/input/dateTimeTypes";
import { useEffect, useEffectEvent } from "react";

/** Opens Android's own dialog while it is mounted. Renders nothing itself. */
export function DateTimePicker(props: DateTimePickerProps) {
  // Reads the latest props without making them dependencies of the effect, so a parent that
  // renders again with new callbacks does not reopen the dialog.
  const open = useEffectEvent(() => {
    const { mode, value, minimumDate, maximumDate, onSelected, onClosed, onError } = props;
    // A missing limit leaves its key out instead of passing it as undefined.
    const bounds = { ...(minimumDate && { minimumDate }), ...(maximumDate && { maximumDate }) };
    try {
      DateTimePickerAndroid.open({
        mode,
        value,
        display: "spinner",
        is24Hour: false,
        ...bounds,
        onValueChange: (_event, picked) => onSelected(picked),
        onDismiss: onClosed,
        onError,
      });
    } catch (error) {
      // A synchronous failure to open is reported the same way as one from the dialog.
      onError(error);
    }
  });
  useEffect(() => {
    open();
    return () => {
      DateTimePickerAndroid.dismiss(props.mode).catch(() => {});
    };
  }, [props.mode]);
  return null;
}
