/*
 * Wraps the shared screen header for the tabs and fixes its left side: the user's picture, its
 * spoken label and the navigation to the account tab. The calling tab supplies the content, the
 * optional right button and the prefix that selects the style of the picture.
 */
import type { ComponentProps } from "react";
import { Avatar } from "../../../common/Avatar";
import { ScreenHeader } from "../../../common/ScreenHeader";
import { RouteNames } from "../../../constants/RouteNames";
import { useTexts } from "../../../languages/useTexts";
import { useAppNavigation } from "../../../navigation/useAppNavigation";
import { useAuthenticatedData } from "../../../store/hooks";
import type { NameWith } from "../../../themes/ThemeStyles";
import { useTheme } from "../../../themes/useTheme";

/**
 * The props of the left button are left out of the type, so a tab cannot replace them through the
 * spread below.
 */
interface Props
  extends Pick<
    ComponentProps<typeof ScreenHeader>,
    "content" | "rightButton" | "rightButtonLabel" | "onRightButtonPressed"
  > {
  /**
   * The part of a theme key before `_HEADER_LEFT_BUTTON_IMAGE_STYLE`.
   */
  look: NameWith<"HEADER_LEFT_BUTTON_IMAGE_STYLE">;
}

/** The header of a tab. The agent's picture on the left opens the account tab. */
export function TabHeader({ look, ...props }: Props) {
  const texts = useTexts();
  const theme = useTheme();
  const navigation = useAppNavigation();
  // Without authenticated data, `user` is undefined and `Avatar` gets no picture.
  const user = useAuthenticatedData()?.user;
  return (
    <ScreenHeader
      leftButton={<Avatar picture={user?.avatar} style={theme[`${look}_HEADER_LEFT_BUTTON_IMAGE_STYLE`]} />}
      leftButtonLabel={texts.SPOKEN_PROFILE_TEXT}
      onLeftButtonPressed={() => navigation.navigate(RouteNames.NAVIGATION_SCREEN_TELESALE_TABS_MORE)}
      {...props}
    />
  );
}
