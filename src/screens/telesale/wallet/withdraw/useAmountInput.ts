import { useLayoutEffect, useRef } from "react";
import type { TextInput, TextInputProps } from "react-native";
import { textCursor } from "./textCursor";
import { formatAmount, parseAmount } from "./withdrawForm";

/**
 * What an amount's field needs: its separators move while the agent types, and the cursor stays before the same
 * digits.
 */
export function useAmountInput(
  amount: string,
  onAmountChanged: (amount: string) => void,
  getInput: () => TextInput | null | undefined,
): Pick<TextInputProps, "value" | "onChange" | "onChangeText"> {
  const value = formatAmount(amount);
  /** How many characters the last change has left behind the cursor. */
  const lengthAfterCursor = useRef(0);
  useLayoutEffect(() => {
    const input = getInput();
    // At the end it stays by itself.
    if (!input || lengthAfterCursor.current === 0) return;
    const position = Math.max(value.length - lengthAfterCursor.current, 0);
    lengthAfterCursor.current = 0;
    // Right behind a separator, the next erasing would take only that.
    textCursor.setPosition(input, value[position - 1] === "," ? position - 1 : position);
  });

  return {
    value,
    onChange: (event) => {
      lengthAfterCursor.current = event.nativeEvent.text.length - textCursor.getPosition(event);
    },
    onChangeText: (text) => onAmountChanged(parseAmount(text, lengthAfterCursor.current)),
  };
}
