import type { ComponentProps } from "react";
import { Avatar } from "../../../common/Avatar";
import { ScreenHeader } from "../../../common/ScreenHeader";
import { RouteNames } from "../../../constants/RouteNames";
import { useTexts } from "../../../languages/useTexts";
import { useAppNavigation } from "../../../navigation/useAppNavigation";
import { useAuthenticatedData } from "../../../store/hooks";
import { useTheme } from "../../../themes/useTheme";

type Props = Pick<
  ComponentProps<typeof ScreenHeader>,
  "content" | "rightButton" | "rightButtonLabel" | "onRightButtonPressed"
>;

/** The header of a tab: the agent's picture leads to the account. */
export function TabHeader(props: Props) {
  const texts = useTexts();
  const theme = useTheme();
  const navigation = useAppNavigation();
  const user = useAuthenticatedData()?.user;
  return (
    <ScreenHeader
      leftButton={
        <Avatar picture={user?.avatar} style={theme.TELESALE_TABS_HEADER_LEFT_BUTTON_IMAGE_STYLE} />
      }
      leftButtonLabel={texts.SPOKEN_PROFILE_TEXT}
      onLeftButtonPressed={() => navigation.navigate(RouteNames.NAVIGATION_SCREEN_TELESALE_TABS_MORE)}
      {...props}
    />
  );
}
