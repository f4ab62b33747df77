import type { ReactNode } from "react";
import { type StyleProp, Text, View, type ViewStyle } from "react-native";
import { MiddleBlock } from "../../../../common/MiddleBlock";
import { useTexts } from "../../../../languages/useTexts";
import { useTheme } from "../../../../themes/useTheme";

interface Props {
  title: ReactNode;
  /** Stands at the end of the title. */
  control?: ReactNode;
  loading: boolean;
  /** Nothing is known, because the server could not be asked. */
  failed: boolean;
  /** Shown when the server has nothing. */
  emptyText: string;
  /** The card around the message that takes the content's place. */
  messageStyle: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** The frame that the parts of the home tab share: a title over the content or over what takes its place. */
export function HomePart({ title, control, loading, failed, emptyText, messageStyle, children }: Props) {
  const texts = useTexts();
  const theme = useTheme();
  const nothing = failed ? texts.ALERT_MESSAGE_ERROR_GENERAL_TEXT : emptyText;
  const message = loading ? texts.LOADING_TEXT : nothing;
  return (
    <View style={theme.TELESALE_TABS_HOME_PART_BLOCK_STYLE}>
      <View style={theme.TELESALE_TABS_HOME_PART_TITLE_BLOCK_STYLE}>
        <Text accessibilityRole="header" style={theme.TELESALE_TABS_HOME_PART_TITLE_TEXT_STYLE}>
          {title}
        </Text>
        {control}
      </View>
      {children ?? (
        <View style={messageStyle}>
          <MiddleBlock text={message} />
        </View>
      )}
    </View>
  );
}
