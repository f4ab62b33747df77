import { useLayoutEffect, useRef } from "react";
import type { TextInput, TextInputProps } from "react-native";
import { textCursor } from "./textCursor";
import { formatAmount, parseAmount } from "./withdrawForm";

/**
 * The props of an input for an amount. Its thousands separators move while the agent types, and the cursor stays
 * before the same digits.
 */
export function useAmountInput(
  amount: string,
  onAmountChanged: (amount: string) => void,
  getInput: () => TextInput | null | undefined,
): Pick<TextInputProps, "value" | "onChange" | "onChangeText"> {
  const value = formatAmount(amount);
  /** The number of characters after the cursor when the text was last changed. */
  const lengthAfterCursor = useRef(0);
  useLayoutEffect(() => {
    const input = getInput();
    // If the cursor is at the end of the text, the input keeps it there by itself.
    if (!input || lengthAfterCursor.current === 0) return;
    const position = Math.max(value.length - lengthAfterCursor.current, 0);
    lengthAfterCursor.current = 0;
    // Places the cursor before a separator, not after it, because Backspace would delete only the separator.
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
