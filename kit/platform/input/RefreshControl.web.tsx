import { type ReactNode, useRef } from "react";
import { ActivityIndicator, type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";
import { REFRESH_DISTANCE, usePullToRefresh } from "./usePullToRefresh";

interface Props {
  refreshing: boolean;
  onRefresh?: () => void;
  /** A `ScrollView` that has this control as its `refreshControl` sets `style` and `children`. */
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** Pull to refresh for browsers, where React Native's own control renders nothing. */
export function RefreshControl({ refreshing, onRefresh, style, children }: Props) {
  const block = useRef<View>(null);
  const pull = usePullToRefresh(block, { refreshing, onRefresh });
  const height = refreshing ? REFRESH_DISTANCE : pull;
  return (
    <View ref={block} style={[styles.block, style]}>
      <View style={[styles.indicator, { height }]}>
        {height > 0 ? (
          <ActivityIndicator animating={refreshing} hidesWhenStopped={false} color="#9B9B9B" />
        ) : null}
      </View>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  block: { overflow: "hidden" },
  indicator: { alignItems: "center", justifyContent: "center", overflow: "hidden" },
});
