/*
 * Maps the number of a withdrawal status to a translated text in a matching style. One table links
 * the constant, the text and the style, so a row in a list and other places can share it and
 * differ only in `look`.
 */
import { type StyleProp, Text, type TextStyle } from "react-native";
import { DomainConstants } from "../../../../constants/DomainConstants";
import { useTexts } from "../../../../languages/useTexts";
import type { NameWith } from "../../../../themes/ThemeStyles";
import { useTheme } from "../../../../themes/useTheme";

/**
 * Each `name` is part of two keys, in `DomainConstants` and in the theme, so its spelling must
 * match both. `as const` keeps the literal types, which lets the compiler check those keys.
 */
const states = [
  { name: "PENDING", text: "TELESALE_WITHDRAW_STAUS_PENDING_TEXT" },
  { name: "PROCCESSING", text: "TELESALE_WITHDRAW_STAUS_PROCCESSING_TEXT" },
  { name: "DONE", text: "TELESALE_WITHDRAW_STAUS_DONE_TEXT" },
  { name: "CONFIRMED", text: "TELESALE_WITHDRAW_STAUS_CONFIRMED_TEXT" },
  { name: "FEEDBACK", text: "TELESALE_WITHDRAW_STAUS_FEEDBACK_TEXT" },
  { name: "CANCELED", text: "TELESALE_WITHDRAW_STAUS_CANCELED_TEXT" },
] as const;

interface Props {
  /**
   * The prefix of the style names: "TELESALE_WITHDRAW_LIST_ITEM_LINE" with the state DONE selects
   * `TELESALE_WITHDRAW_LIST_ITEM_LINE_STATUS_DONE_STYLE`.
   */
  look: NameWith<"STATUS_PROCCESSING_STYLE">;
  /** The text style of the values around it. */
  style: StyleProp<TextStyle>;
  status: number;
}

/** The status of a withdrawal. Renders nothing if it is unknown. */
export function WithdrawStatus({ look, style, status }: Props) {
  const texts = useTexts();
  const theme = useTheme();
  const state = states.find(({ name }) => DomainConstants[`WITHDRAW_STATUS_${name}`] === status);
  return state ? (
    <Text
      style={[style, theme.TELESALE_WITHDRAW_STATUS_TEXT_STYLE, theme[`${look}_STATUS_${state.name}_STYLE`]]}
    >
      {texts[state.text]}
    </Text>
  ) : null;
}
