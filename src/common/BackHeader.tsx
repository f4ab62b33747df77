import type { ComponentProps } from "react";
import { Image } from "react-native";
import { useAppNavigation } from "../navigation/useAppNavigation";
import { useTheme } from "../themes/useTheme";
import { HeaderTitle, ScreenHeader } from "./ScreenHeader";

interface Props
  extends Omit<
    ComponentProps<typeof ScreenHeader>,
    "leftButton" | "leftButtonLabel" | "onLeftButtonPressed"
  > {
  /** Stands in the middle unless there is a `content`. */
  title?: string;
  /** Instead of leaving the screen at once. */
  onBackButtonPressed?: () => void;
}

/** The header of a screen that lies above another one: a title, and the way back. */
export function BackHeader({ title, content, onBackButtonPressed, ...header }: Props) {
  const theme = useTheme();
  const navigation = useAppNavigation();
  return (
    <ScreenHeader
      content={content ?? <HeaderTitle>{title}</HeaderTitle>}
      leftButton={<Image source={theme.IMAGE_ICON_BACK} style={theme.SCREEN_HEADER_BACK_IMAGE_STYLE} />}
      onLeftButtonPressed={onBackButtonPressed ?? (() => navigation.goBack())}
      {...header}
    />
  );
}
