import { Touchable } from "kit/layers/Touchable";
import { Text, View } from "react-native";
import { DomainConstants } from "../../../constants/DomainConstants";
import { useTexts } from "../../../languages/useTexts";
import { useTheme } from "../../../themes/useTheme";

const { JOB_FOLLOWING_DATA_FILTER_TYPE_FOLLOWING: following, JOB_FOLLOWING_DATA_FILTER_TYPE_POOL: pool } =
  DomainConstants;

export type FollowingDataTab = typeof following | typeof pool;

interface Props {
  filter: FollowingDataTab;
  /** Also called for the tab that shows: it is loaded anew. */
  onFilterChanged: (filter: FollowingDataTab) => void;
}

/** The agent's own contacts, or those that nobody has taken. */
export function JobFollowingDataFilter({ filter, onFilterChanged }: Props) {
  const texts = useTexts();
  const theme = useTheme();
  const tabs = [
    {
      value: following,
      title: texts.TELESALE_JOB_FOLLOWING_DATA_FILTER_BUTTON_FOLLOWING_TITLE_TEXT,
      style: theme.TELESALE_JOB_FOLLOWING_DATA_FILTER_BUTTON_LEFT_STYLE,
    },
    {
      value: pool,
      title: texts.TELESALE_JOB_FOLLOWING_DATA_FILTER_BUTTON_POOL_TITLE_TEXT,
      style: theme.TELESALE_JOB_FOLLOWING_DATA_FILTER_BUTTON_RIGHT_STYLE,
    },
  ];
  return (
    <View style={theme.TELESALE_JOB_FOLLOWING_DATA_FILTER_BLOCK_STYLE} accessibilityRole="tablist">
      {tabs.map(({ value, title, style }) => {
        const selected = value === filter;
        return (
          <Touchable
            key={value}
            accessibilityRole="tab"
            aria-selected={selected}
            style={[
              theme.TELESALE_JOB_FOLLOWING_DATA_FILTER_BUTTON_BLOCK_STYLE,
              style,
              selected && theme.TELESALE_JOB_FOLLOWING_DATA_FILTER_BUTTON_ACTIVE_STYLE,
            ]}
            onPress={() => onFilterChanged(value)}
          >
            <Text
              maxFontSizeMultiplier={1.3}
              style={[
                theme.TELESALE_JOB_FOLLOWING_DATA_FILTER_BUTTON_TEXT_STYLE,
                selected && theme.TELESALE_JOB_FOLLOWING_DATA_FILTER_BUTTON_TEXT_ACTIVE_STYLE,
              ]}
            >
              {title}
            </Text>
          </Touchable>
        );
      })}
    </View>
  );
}
