import { useLayoutEffect, useRef } from "react";
import type { TextInput, TextInputProps } from "react-native";
import { textCursor } from "./textCursor";
import { shownAmount, typedAmount } from "./withdrawForm";

/**
 * What an amount's field needs: its separators move while the agent types, and the cursor stays before the same
 * digits.
 */
export function useAmountInput(
  amount: string,
  onAmountChanged: (amount: string) => void,
  getInput: () => TextInput | null | undefined,
): Pick<TextInputProps, "value" | "onChange" | "onChangeText"> {
  const value = shownAmount(amount);
  /** How many characters the last change has left behind the cursor. */
  const behind = useRef(0);
  useLayoutEffect(() => {
    const input = getInput();
    // At the end it stays by itself.
    if (!input || behind.current === 0) return;
    const position = Math.max(value.length - behind.current, 0);
    behind.current = 0;
    // Right behind a separator, the next erasing would take only that.
    textCursor.place(input, value[position - 1] === "," ? position - 1 : position);
  });

  return {
    value,
    onChange: (event) => {
      behind.current = event.nativeEvent.text.length - textCursor.read(event);
    },
    onChangeText: (text) => onAmountChanged(typedAmount(text, behind.current)),
  };
}
