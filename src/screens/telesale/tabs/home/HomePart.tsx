import type { ReactNode } from "react";
import { type StyleProp, Text, View, type ViewStyle } from "react-native";
import { MiddleBlock } from "../../../../common/MiddleBlock";
import { useTexts } from "../../../../languages/useTexts";
import { useTheme } from "../../../../themes/useTheme";

interface Props {
  title: ReactNode;
  /** Shown at the end of the title line. */
  control?: ReactNode;
  loading: boolean;
  /** Whether the request failed and there is no data to show. */
  failed: boolean;
  /** Shown if the server has no data. */
  emptyText: string;
  /** The style of the card around the message that replaces missing content. */
  messageStyle: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** The layout of one part of the home tab: a title above the content. A message replaces content that is missing. */
export function HomePart({ title, control, loading, failed, emptyText, messageStyle, children }: Props) {
  const texts = useTexts();
  const theme = useTheme();
  const noContentText = failed ? texts.ALERT_MESSAGE_ERROR_GENERAL_TEXT : emptyText;
  const message = loading ? texts.LOADING_TEXT : noContentText;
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
