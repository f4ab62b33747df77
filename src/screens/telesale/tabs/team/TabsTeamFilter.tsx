import { Touchable } from "kit/layers/Touchable";
import { FittedText } from "kit/platform/input/FittedText";
import { View } from "react-native";
import { DomainConstants } from "../../../../constants/DomainConstants";
import { useTexts } from "../../../../languages/useTexts";
import { useTheme } from "../../../../themes/useTheme";

const { TEAM_TAB_TOP_TEAMS: top, TEAM_TAB_MY_TEAM: my } = DomainConstants;

export type TeamTab = typeof top | typeof my;

interface Props {
  tab: TeamTab;
  onTabChanged: (tab: TeamTab) => void;
}

/** Chooses between the best teams and the agent's own. */
export function TabsTeamFilter({ tab, onTabChanged }: Props) {
  const texts = useTexts();
  const theme = useTheme();
  const buttons = [
    {
      value: top,
      title: texts.TELESALE_TABS_TEAM_TAB_BUTTON_TOP_TEAMS_TITLE_TEXT,
      style: theme.TELESALE_TABS_TEAM_TAB_BUTTON_LEFT_STYLE,
    },
    {
      value: my,
      title: texts.TELESALE_TABS_TEAM_TAB_BUTTON_MY_TEAM_TITLE_TEXT,
      style: theme.TELESALE_TABS_TEAM_TAB_BUTTON_RIGHT_STYLE,
    },
  ];
  return (
    <View accessibilityRole="tablist" style={theme.TELESALE_TABS_TEAM_TAB_BLOCK_STYLE}>
      {buttons.map(({ value, title, style }) => {
        const selected = value === tab;
        return (
          <Touchable
            key={value}
            accessibilityRole="tab"
            aria-selected={selected}
            hitSlop={{ top: 4, bottom: 4 }}
            style={[
              theme.TELESALE_TABS_TEAM_TAB_BUTTON_BLOCK_STYLE,
              style,
              selected && theme.TELESALE_TABS_TEAM_TAB_BUTTON_ACTIVE_STYLE,
            ]}
            onPress={() => onTabChanged(value)}
          >
            <FittedText
              maxFontSizeMultiplier={1.3}
              style={[
                theme.TELESALE_TABS_TEAM_TAB_BUTTON_TEXT_STYLE,
                selected && theme.TELESALE_TABS_TEAM_TAB_BUTTON_TEXT_ACTIVE_STYLE,
              ]}
            >
              {title}
            </FittedText>
          </Touchable>
        );
      })}
    </View>
  );
}
