/*
 * Fills the generic screen header with a Back image and either a title or custom content. The
 * `look` prefix selects the theme's styles for both.
 */
import type { ComponentProps, ReactNode } from "react";
import { Image } from "react-native";
import { useAppNavigation } from "../navigation/useAppNavigation";
import type { NameWith } from "../themes/ThemeStyles";
import { useTheme } from "../themes/useTheme";
import { HeaderTitle, ScreenHeader } from "./ScreenHeader";

/**
 * A title needs a `look` that has a title text style. Custom content only needs one with a style
 * for the Back image.
 */
type TitleOrContent =
  | { title: string; content?: ReactNode; look: NameWith<"HEADER_CONTENT_TEXT_STYLE"> }
  | { content: ReactNode; look: NameWith<"HEADER_LEFT_BUTTON_IMAGE_STYLE"> };

/**
 * The left button's props are removed because this component controls them.
 */
type Props = Omit<
  ComponentProps<typeof ScreenHeader>,
  "content" | "leftButton" | "leftButtonLabel" | "onLeftButtonPressed"
> &
  TitleOrContent & {
    /** Goes back to the previous screen by default. */
    onBackButtonPressed?: () => void;
  };

/** A screen header with a Back button and a title. */
export function BackHeader({ onBackButtonPressed, ...props }: Props) {
  const theme = useTheme();
  const navigation = useAppNavigation();
  // Given both, `content` wins over `title`. An empty `content`, such as null, falls back to the
  // title.
  return (
    <ScreenHeader
      {...props}
      content={
        !props.content && "title" in props ? (
          <HeaderTitle style={theme[`${props.look}_HEADER_CONTENT_TEXT_STYLE`]}>{props.title}</HeaderTitle>
        ) : (
          props.content
        )
      }
      leftButton={
        <Image source={theme.IMAGE_ICON_BACK} style={theme[`${props.look}_HEADER_LEFT_BUTTON_IMAGE_STYLE`]} />
      }
      onLeftButtonPressed={onBackButtonPressed ?? (() => navigation.goBack())}
    />
  );
}
