import { createNavigatorFactory, StackRouter, useNavigationBuilder } from "@react-navigation/native";
import { colors } from "kit/look/tokens";
import { StyleSheet, View } from "react-native";
import type { StackConfig } from "./createStackTypes";
import type { AreaRoutes } from "./findRoute";

type Props = Parameters<typeof useNavigationBuilder>[1];

/** The stack of phones would bring a browser headers and animations that it never shows. */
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

const styles = StyleSheet.create({
  screen: { ...StyleSheet.absoluteFill, backgroundColor: colors.ground },
  hidden: { display: "none" },
});

export const createStack: (config: StackConfig) => AreaRoutes = createNavigatorFactory(StackNavigator);
