import type { Ref } from "react";
import { View, type ViewProps } from "react-native";

interface Props extends ViewProps {
  ref?: Ref<View>;
  when: boolean;
}

/** Browsers leave out what is inert when the agent presses Tab; phones have no such key and ignore it. */
const hidden = { "aria-hidden": true, inert: true };

/**
 * A view whose content can be neither focused nor read out while it does not show, or lies below something
 * else. It stays as it is.
 */
export const OutOfReach = ({ when, ...props }: Props) => <View {...props} {...(when && hidden)} />;
