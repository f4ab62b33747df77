/*
 * Draws the gradient header of a form step, with its title and any content below it, for steps
 * that arrange their inputs themselves.
 */
import { LinearGradient } from "expo-linear-gradient";
import { useScreenTitle } from "kit/hooks/useScreenTitle";
import type { ReactNode } from "react";
import { Text, View } from "react-native";
import { useTheme } from "../../../../themes/useTheme";

/**
 * Uses the same theme entries as the header in `StepFrame`, but without the variants for an
 * introduction, so a change to those entries affects both.
 */
export function StepHeader({ title, children }: { title: string; children: ReactNode }) {
  const theme = useTheme();
  const titleText = useScreenTitle();
  return (
    <View style={theme.APPLICATION_FORM_STEP_TOP_BLOCK_STYLE}>
      <LinearGradient
        style={theme.APPLICATION_FORM_STEP_TOP_SQUARE_BLOCK_STYLE}
        {...theme.APPLICATION_FORM_STEP_TOP_SQUARE_STYLE}
      />
      <Text
        ref={titleText}
        accessibilityRole="header"
        style={theme.APPLICATION_FORM_STEP_TOP_TITLE_TEXT_STYLE}
      >
        {title}
      </Text>
      {children}
    </View>
  );
}
