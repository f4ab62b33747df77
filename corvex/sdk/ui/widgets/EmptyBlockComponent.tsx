import { useEffect, useState } from "react";
import { Text, View } from "react-native";
import { useCorvexSdk } from "../useCorvexSdk";

/** Milliseconds. A shorter wait needs no word. */
const LONG_WAIT = 300;

interface Props {
  emptyText: string;
  /** It is not known yet whether there is anything. */
  isLoading?: boolean;
}

/** Stands where a list or a record would be. */
export function EmptyBlockComponent({ emptyText, isLoading = false }: Props) {
  const { CustomStyle, Language } = useCorvexSdk();
  const [isLongWait, setIsLongWait] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setIsLongWait(true), LONG_WAIT);
    return () => clearTimeout(timer);
  }, []);
  const loadingText = isLongWait ? Language.getText("LOADING_TEXT") : "";
  return (
    <View style={CustomStyle.getStyle("EMPTY_BLOCK_STYLE")}>
      <Text style={CustomStyle.getStyle("EMPTY_TEXT_STYLE")}>{isLoading ? loadingText : emptyText}</Text>
    </View>
  );
}
