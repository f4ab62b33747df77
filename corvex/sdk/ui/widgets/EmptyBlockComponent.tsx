import { useEffect, useState } from "react";
import { Text, View } from "react-native";
import { useCorvexSdk } from "../useCorvexSdk";

/** The loading text appears after this delay, so that it does not flash when loading is fast. */
const LOADING_TEXT_DELAY_MS = 300;

interface Props {
  emptyText: string;
  /** Shows a loading text instead of `emptyText`. */
  isLoading?: boolean;
}

/** Replaces a list or a record that is empty or still loading. */
export function EmptyBlockComponent({ emptyText, isLoading = false }: Props) {
  const { CustomStyle, Language } = useCorvexSdk();
  const [isDelayOver, setIsDelayOver] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setIsDelayOver(true), LOADING_TEXT_DELAY_MS);
    return () => clearTimeout(timer);
  }, []);
  const loadingText = isDelayOver ? Language.getText("LOADING_TEXT") : "";
  return (
    <View style={CustomStyle.getStyle("EMPTY_BLOCK_STYLE")}>
      <Text style={CustomStyle.getStyle("EMPTY_TEXT_STYLE")}>{isLoading ? loadingText : emptyText}</Text>
    </View>
  );
}
