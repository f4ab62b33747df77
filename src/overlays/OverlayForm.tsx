import { Touchable } from "kit/layers/Touchable";
import type { ReactNode } from "react";
import { Keyboard, ScrollView, Text, View } from "react-native";
import { useAlerts } from "../common/hooks/useAlerts";
import { useTexts } from "../languages/useTexts";
import { useTheme } from "../themes/useTheme";
import { OverlayCard } from "./OverlayCard";

interface Props {
  /** Whose texts and styles the card shows. */
  form: "UPDATE_KYC" | "UPDATE_PASSWORD";
  /** There is something to lose when the agent leaves. */
  isFilled: boolean;
  onSubmitButtonPressed: () => void;
  close: () => void;
  children: ReactNode;
}

/** A form over the application, which the agent may leave after a question. */
export function OverlayForm({ form, isFilled, onSubmitButtonPressed, close, children }: Props) {
  const theme = useTheme();
  const texts = useTexts();
  const { confirm } = useAlerts();

  const shouldClose = () => {
    Keyboard.dismiss();
    confirm(
      isFilled ? texts[`${form}_DISCARD_CHANGED_WARNING_TEXT`] : texts[`${form}_CLOSE_WARNING_TEXT`],
      close,
    );
  };

  return (
    <OverlayCard
      layerStyle={theme[`${form}_BLOCK_STYLE`]}
      cardStyle={theme[`${form}_CONTENT_BLOCK_STYLE`]}
      onLeave={shouldClose}
    >
      <ScrollView keyboardShouldPersistTaps="handled">
        <Text style={theme[`${form}_TITLE_TEXT_STYLE`]}>{texts[`${form}_TITLE_TEXT`]}</Text>
        {children}
        <View style={theme[`${form}_ACTIONS_BLOCK_STYLE`]}>
          <Touchable style={theme[`${form}_CANCEL_BUTTON_BLOCK_STYLE`]} onPress={shouldClose}>
            <Text style={theme[`${form}_CANCEL_BUTTON_TEXT_STYLE`]}>
              {texts[`${form}_CANCEL_BUTTON_TEXT`]}
            </Text>
          </Touchable>
          <Touchable style={theme[`${form}_SUBMIT_BUTTON_BLOCK_STYLE`]} onPress={onSubmitButtonPressed}>
            <Text style={theme[`${form}_SUBMIT_BUTTON_TEXT_STYLE`]}>
              {texts[`${form}_SUBMIT_BUTTON_TEXT`]}
            </Text>
          </Touchable>
        </View>
      </ScrollView>
    </OverlayCard>
  );
}
