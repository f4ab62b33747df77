import { Pressable, type PressableProps, type StyleProp, type ViewStyle } from "react-native";

interface TouchableProps extends Omit<PressableProps, "style"> {
  style?: StyleProp<ViewStyle>;
}

/** The base of all pressable elements: half opaque while pressed, and a button for screen readers. */
export const Touchable = ({
  style,
  accessibilityRole = "button",
  accessibilityState,
  ...props
}: TouchableProps) => (
  <Pressable
    accessibilityRole={accessibilityRole}
    accessibilityState={accessibilityState}
    // react-native-web ignores `accessibilityState`.
    aria-checked={accessibilityState?.checked}
    aria-selected={accessibilityState?.selected}
    aria-expanded={accessibilityState?.expanded}
    style={({ pressed }) => [style, pressed && { opacity: 0.5 }]}
    {...props}
  />
);
