import { RefreshControl } from "kit/platform/input/RefreshControl";
import { ScrollView, Text, View } from "react-native";
import type { TextKey } from "../languages/Language";
import { useTesselSdk } from "../useTesselSdk";
import { useConnectionBack } from "./useConnectionBack";

interface Props {
  isLoading: boolean;
  /** The last answer did not come. */
  hasFailed: boolean;
  emptyText: TextKey;
  onRefresh: () => void;
}

/** Stands for posts that are not there, or not yet. What a lost connection holds up loads once it is back. */
export function MiddleTextComponent({ isLoading, hasFailed, emptyText, onRefresh }: Props) {
  const isComing = useConnectionBack(hasFailed, onRefresh);
  return isLoading || isComing ? (
    <MiddleText text="LOADING_TEXT" />
  ) : (
    <MiddleText text={emptyText} onRefresh={onRefresh} />
  );
}

export const LoadingComponent = () => <MiddleText text="LOADING_TEXT" />;

function MiddleText({ text, onRefresh }: { text: TextKey; onRefresh?: () => void }) {
  const { Language, Theme } = useTesselSdk();
  return (
    <View style={Theme.getStyle("COMMON_MIDDLE_TEXT_BLOCK_STYLE")}>
      <ScrollView
        style={Theme.getStyle("COMMON_MIDDLE_TEXT_STYLE")}
        contentContainerStyle={Theme.getStyle("COMMON_MIDDLE_TEXT_CONTENT_STYLE")}
        showsVerticalScrollIndicator={false}
        refreshControl={onRefresh && <RefreshControl refreshing={false} onRefresh={onRefresh} />}
      >
        <Text style={Theme.getStyle("COMMON_MIDDLE_TEXT_TEXT_STYLE")}>{Language.getText(text)}</Text>
      </ScrollView>
    </View>
  );
}
