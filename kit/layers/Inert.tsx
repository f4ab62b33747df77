import type { Ref } from "react";
import { View, type ViewProps } from "react-native";

interface Props extends ViewProps {
  ref?: Ref<View>;
  when: boolean;
}

/** `inert` removes the content from the tab order of browsers. Phones ignore it. */
const inertProps = { "aria-hidden": true, inert: true };

/** A view whose content can be neither focused nor read by screen readers while `when` is true. */
export const Inert = ({ when, ...props }: Props) => <View {...props} {...(when && inertProps)} />;
