import { Text, View } from "react-native";
import { useCorvexSdk } from "../useCorvexSdk";

/** Stands where a list or a record would be. */
export function EmptyBlockComponent({ emptyText }: { emptyText: string }) {
  const { CustomStyle } = useCorvexSdk();
  return (
    <View style={CustomStyle.getStyle("EMPTY_BLOCK_STYLE")}>
      <Text style={CustomStyle.getStyle("EMPTY_TEXT_STYLE")}>{emptyText}</Text>
    </View>
  );
}
