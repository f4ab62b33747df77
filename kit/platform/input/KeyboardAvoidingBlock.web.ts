/*
 * Uses a plain `View` in browsers; the cast merely makes `automaticOffset` an accepted prop.
 */
import type { ComponentType } from "react";
import { View } from "react-native";
import type { KeyboardAvoidingBlockProps } from "./keyboardAvoidingBlockTypes";

export const KeyboardAvoidingBlock = View as ComponentType<KeyboardAvoidingBlockProps>;
