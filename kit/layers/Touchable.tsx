import { Pressable, type PressableProps, type StyleProp, type ViewStyle } from "react-native";

interface TouchableProps extends Omit<PressableProps, "style"> {
  style?: StyleProp<ViewStyle>;
}

/** Everything that can be pressed: it fades to half opacity while pressed. */
export const Touchable = ({
  style,
  accessibilityRole = "button",
  accessibilityState,
  ...props
}: TouchableProps) => (
  <Pressable
    accessibilityRole={accessibilityRole}
    accessibilityState={accessibilityState}
    // Browsers know the state by these names only.
    aria-checked={accessibilityState?.checked}
    aria-selected={accessibilityState?.selected}
    aria-expanded={accessibilityState?.expanded}
    style={({ pressed }) => [style, pressed && { opacity: 0.5 }]}
    {...props}
  />
);
