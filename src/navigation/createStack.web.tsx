/*
 * Builds the stack navigator for browsers from plain views. `StackRouter` keeps the list of
 * routes, and each route stays mounted in a layer of its own, of which only the one at
 * `state.index` is shown. The exported factory accepts the same `StackConfig` as the native stack.
 */
import { createNavigatorFactory, StackRouter, useNavigationBuilder } from "@react-navigation/native";
import { colors } from "kit/look/tokens";
import { StyleSheet, View } from "react-native";
import type { StackConfig } from "./createStackTypes";
import type { AreaRoutes } from "./findRoute";

type Props = Parameters<typeof useNavigationBuilder>[1];

/** A small stack navigator for browsers: the native one would add code for headers and animations that are not used. */
function StackNavigator(props: Props) {
  const { state, descriptors, render } = useNavigationBuilder(StackRouter, props);
  return render(
    <View style={{ flex: 1 }}>
      {state.routes.map(({ key }, index) => (
        <View key={key} style={[styles.screen, index !== state.index && styles.hidden]}>
          {descriptors[key]?.render()}
        </View>
      ))}
    </View>,
  );
}

/**
 * The layers cover the same area. A hidden one leaves the layout but keeps its React state for
 * when Back uncovers it.
 */
const styles = StyleSheet.create({
  screen: { ...StyleSheet.absoluteFill, backgroundColor: colors.background },
  hidden: { display: "none" },
});

export const createStack: (config: StackConfig) => AreaRoutes = createNavigatorFactory(StackNavigator);
