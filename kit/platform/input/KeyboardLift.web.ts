/*
 * Renders a plain `View` in browsers, where the cast only adjusts the accepted props.
 */
import type { ComponentType } from "react";
import { View } from "react-native";
import type { KeyboardLiftProps } from "./keyboardLiftTypes";

export const KeyboardLift = View as ComponentType<KeyboardLiftProps>;
