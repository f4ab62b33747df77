import { RefreshControl } from "kit/platform/input/RefreshControl";
import { ScrollView, Text, View } from "react-native";
import type { TextKey } from "../languages/Language";
import { useTesselSdk } from "../useTesselSdk";

interface Props {
  isLoading: boolean;
  emptyText: TextKey;
  onRefresh: () => void;
}

/** Stands for posts that are not there, or not yet. */
export function MiddleTextComponent({ isLoading, emptyText, onRefresh }: Props) {
  const { Language, Theme } = useTesselSdk();
  return (
    <View style={Theme.getStyle("COMMON_MIDDLE_TEXT_BLOCK_STYLE")}>
      <ScrollView
        style={Theme.getStyle("COMMON_MIDDLE_TEXT_STYLE")}
        contentContainerStyle={Theme.getStyle("COMMON_MIDDLE_TEXT_CONTENT_STYLE")}
        showsVerticalScrollIndicator={false}
        refreshControl={isLoading ? undefined : <RefreshControl refreshing={false} onRefresh={onRefresh} />}
      >
        <Text style={Theme.getStyle("COMMON_MIDDLE_TEXT_TEXT_STYLE")}>
          {Language.getText(isLoading ? "LOADING_TEXT" : emptyText)}
        </Text>
      </ScrollView>
    </View>
  );
}
