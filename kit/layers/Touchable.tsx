import { Pressable, type PressableProps, type StyleProp, type ViewStyle } from "react-native";

interface TouchableProps extends Omit<PressableProps, "style"> {
  style?: StyleProp<ViewStyle>;
}

/** Everything that can be pressed: it fades to half opacity while pressed. */
export const Touchable = ({ style, accessibilityRole = "button", ...props }: TouchableProps) => (
  <Pressable
    accessibilityRole={accessibilityRole}
    style={({ pressed }) => [style, pressed && { opacity: 0.5 }]}
    {...props}
  />
);
