import { Touchable } from "kit/layers/Touchable";
import { FittedText } from "kit/platform/input/FittedText";
import { View } from "react-native";
import { DomainConstants } from "../../../../constants/DomainConstants";
import { useTexts } from "../../../../languages/useTexts";
import { useTheme } from "../../../../themes/useTheme";

export type JobFilter = typeof DomainConstants.JOB_TYPE_PENDING | typeof DomainConstants.JOB_TYPE_INVITED;

interface Props {
  filter: JobFilter;
  /** Called for the chosen filter too. */
  onFilterChanged: (filter: JobFilter) => void;
}

/** Chooses between the jobs that wait for their company and those that wait for the agent. */
export function TabsJobFilter({ filter, onFilterChanged }: Props) {
  const texts = useTexts();
  const theme = useTheme();
  const button = (type: JobFilter, title: string, side: "LEFT" | "RIGHT") => {
    const selected = type === filter;
    return (
      <Touchable
        accessibilityRole="tab"
        aria-selected={selected}
        hitSlop={{ top: 4, bottom: 4 }}
        style={[
          theme.TELESALE_TABS_JOB_FILTER_BUTTON_BLOCK_STYLE,
          theme[`TELESALE_TABS_JOB_FILTER_BUTTON_${side}_STYLE`],
          selected && theme.TELESALE_TABS_JOB_FILTER_BUTTON_ACTIVE_STYLE,
        ]}
        onPress={() => onFilterChanged(type)}
      >
        <FittedText
          maxFontSizeMultiplier={1.3}
          style={[
            theme.TELESALE_TABS_JOB_FILTER_BUTTON_TEXT_STYLE,
            selected && theme.TELESALE_TABS_JOB_FILTER_BUTTON_TEXT_ACTIVE_STYLE,
          ]}
        >
          {title}
        </FittedText>
      </Touchable>
    );
  };

  return (
    <View accessibilityRole="tablist" style={theme.TELESALE_TABS_JOB_FILTER_BLOCK_STYLE}>
      {button(
        DomainConstants.JOB_TYPE_PENDING,
        texts.TELESALE_TABS_JOB_FILTER_BUTTON_PENDING_TITLE_TEXT,
        "LEFT",
      )}
      {button(
        DomainConstants.JOB_TYPE_INVITED,
        texts.TELESALE_TABS_JOB_FILTER_BUTTON_INVITED_TITLE_TEXT,
        "RIGHT",
      )}
    </View>
  );
}
