import type { ComponentProps, ReactElement } from "react";
import type { AddressValue } from "../../api/records/address";
import { AddressSelection } from "../AddressSelection";
import { CommonPicker } from "../CommonPicker";
import type { CommonPickerProps } from "../commonPickerTypes";
import { DatePicker } from "../DatePicker";
import { TimePicker } from "../TimePicker";
import { useAlerts } from "./useAlerts";
import { useFullscreenContent } from "./useFullscreenContent";

type Callback = "onSelected" | "onClosed" | "onCancelled" | "onError";
type Options<Props> = Omit<Props, Callback>;

/** `errorText` is shown if the device cannot open its picker. */
type WithErrorText = { errorText: string };

/** Functions that open a picker on top of the application. They resolve with the selected value, or null on Cancel. */
export function usePickers() {
  const showContent = useFullscreenContent();
  const { showError } = useAlerts();

  const pick = <Value,>(renderPicker: (settle: (choice: Value | null) => void) => ReactElement) =>
    new Promise<Value | null>((resolve) => {
      showContent((close) =>
        renderPicker((choice) => {
          close();
          resolve(choice);
        }),
      );
    });

  const closeHandlers = (settle: (choice: null) => void, errorText: string) => ({
    onClosed: () => settle(null),
    onError: () => {
      settle(null);
      showError(errorText);
    },
  });

  return {
    /** Resolves with the selected day at local midnight. */
    pickDate: ({ errorText, ...options }: Options<ComponentProps<typeof DatePicker>> & WithErrorText) =>
      pick<Date>((settle) => (
        <DatePicker {...options} {...closeHandlers(settle, errorText)} onSelected={settle} />
      )),

    /** Resolves with today's date and the selected hour and minute. */
    pickTime: ({ errorText, ...options }: Options<ComponentProps<typeof TimePicker>> & WithErrorText) =>
      pick<Date>((settle) => (
        <TimePicker {...options} {...closeHandlers(settle, errorText)} onSelected={settle} />
      )),

    pickOption: <Value,>(options: Options<CommonPickerProps<Value>>) =>
      pick<Value>((settle) => (
        <CommonPicker {...options} onSelected={settle} onCancelled={() => settle(null)} />
      )),

    pickAddress: (options: Options<ComponentProps<typeof AddressSelection>>) =>
      pick<AddressValue>((settle) => (
        <AddressSelection {...options} onSelected={settle} onCancelled={() => settle(null)} />
      )),
  };
}
