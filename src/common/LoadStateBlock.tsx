import type { StyleProp, TextStyle } from "react-native";
import { useTexts } from "../languages/useTexts";
import { MiddleBlock } from "./MiddleBlock";

interface Props {
  loading: boolean;
  failed: boolean;
  emptyText: string;
  textStyle?: StyleProp<TextStyle>;
  onRefresh: () => void;
}

/** Shown instead of a list or a record: a loading message, an empty message, or an error with a button to retry. */
export function LoadStateBlock({ loading, failed, emptyText, textStyle, onRefresh }: Props) {
  const texts = useTexts();
  if (loading) return <MiddleBlock text={texts.LOADING_TEXT} textStyle={textStyle} />;
  if (!failed) return <MiddleBlock text={emptyText} textStyle={textStyle} onRefresh={onRefresh} />;
  return (
    <MiddleBlock
      text={texts.ALERT_MESSAGE_ERROR_GENERAL_TEXT}
      textStyle={textStyle}
      buttonText={texts.COMMON_TRY_AGAIN_BUTTON_TITLE_TEXT}
      onButtonPressed={onRefresh}
      onRefresh={onRefresh}
    />
  );
}
