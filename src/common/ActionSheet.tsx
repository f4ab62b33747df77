import { Touchable } from "kit/layers/Touchable";
import { ScrollView, Text, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { useTheme } from "../themes/useTheme";
import { Outside } from "./Outside";

interface Props {
  title?: string;
  /** The choices; by convention the last one cancels. */
  options: readonly unknown[];
  /** Position of the option that stands apart from those above it. */
  separator?: number;
  onOptionPressed: (position: number) => void;
  onCancelled: () => void;
}

/** Shown through `AppFullscreenModal`; both callbacks are the caller's cue to clear it. */
export function ActionSheet({ title, options, separator, onOptionPressed, onCancelled }: Props) {
  const theme = useTheme();
  const { bottom } = useSafeAreaInsets();

  return (
    <View style={[theme.COMMON_ACTION_SHEET_BLOCK_STYLE, { paddingBottom: 20 + bottom }]}>
      <Outside onPressed={onCancelled} />
      <View style={theme.COMMON_ACTION_SHEET_CONTENT_BLOCK_STYLE}>
        <ScrollView showsVerticalScrollIndicator={false}>
          {title ? (
            <View style={theme.COMMON_ACTION_SHEET_TITLE_BLOCK_STYLE}>
              <Text style={theme.COMMON_ACTION_SHEET_TITLE_TEXT_STYLE}>{title}</Text>
            </View>
          ) : null}
          {options.map((option, position) =>
            typeof option === "string" ? (
              <Touchable
                key={position}
                testID={`action_sheet_option_${position}`}
                style={[
                  theme.COMMON_ACTION_SHEET_OPTION_BLOCK_STYLE,
                  position === separator && theme.COMMON_ACTION_SHEET_OPTION_MARGIN_TOP_STYLE,
                ]}
                onPress={() => onOptionPressed(position)}
              >
                <Text style={theme.COMMON_ACTION_SHEET_OPTION_TEXT_STYLE}>{option}</Text>
              </Touchable>
            ) : null,
          )}
        </ScrollView>
      </View>
    </View>
  );
}
