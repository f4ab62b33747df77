import type { FunctionComponent, RefAttributes } from "react";
import { ScrollView } from "react-native";
import type { KeyboardAwareScrollViewProps } from "react-native-keyboard-controller";

/** Browsers scroll to the focused input by themselves. */
export const KeyboardScrollView = ScrollView as unknown as FunctionComponent<
  KeyboardAwareScrollViewProps & RefAttributes<ScrollView>
>;
