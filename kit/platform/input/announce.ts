/*
 * Leaves the announcement to the screen reader of the phone, through React Native.
 */
import { AccessibilityInfo } from "react-native";
import type { Announce } from "./announceTypes";

export const announce: Announce = (text) => AccessibilityInfo.announceForAccessibility(text);
