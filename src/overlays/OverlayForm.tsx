import { Dialog } from "kit/layers/Dialog";
import { Touchable } from "kit/layers/Touchable";
import type { ReactNode } from "react";
import { Keyboard, ScrollView, Text, View } from "react-native";
import { useAlerts } from "../common/hooks/useAlerts";
import { useTheme } from "../themes/useTheme";

interface Props {
  look: "UPDATE_KYC" | "UPDATE_PASSWORD";
  text: {
    title: string;
    submit: string;
    cancel: string;
    /** The confirmation question before an empty form closes. */
    closeWarning: string;
    /** The confirmation question before a form with input closes. */
    discardWarning: string;
  };
  /** Whether the form has input, which would be lost if it closes. */
  isFilled: boolean;
  onSubmitButtonPressed: () => void;
  close: () => void;
  children: ReactNode;
}

/** A form on top of the application. The agent can close it after a confirmation. */
export function OverlayForm({ look, text, isFilled, onSubmitButtonPressed, close, children }: Props) {
  const theme = useTheme();
  const { confirm } = useAlerts();

  const shouldClose = () => {
    Keyboard.dismiss();
    confirm(isFilled ? text.discardWarning : text.closeWarning, close);
  };

  return (
    <Dialog
      layerStyle={theme[`${look}_BLOCK_STYLE`]}
      cardStyle={theme[`${look}_CONTENT_BLOCK_STYLE`]}
      onDismissed={shouldClose}
    >
      <ScrollView keyboardShouldPersistTaps="handled">
        <Text style={theme[`${look}_TITLE_TEXT_STYLE`]}>{text.title}</Text>
        {children}
        <View style={theme[`${look}_ACTIONS_BLOCK_STYLE`]}>
          <Touchable style={theme[`${look}_CANCEL_BUTTON_BLOCK_STYLE`]} onPress={shouldClose}>
            <Text style={theme[`${look}_CANCEL_BUTTON_TEXT_STYLE`]}>{text.cancel}</Text>
          </Touchable>
          <Touchable style={theme[`${look}_SUBMIT_BUTTON_BLOCK_STYLE`]} onPress={onSubmitButtonPressed}>
            <Text style={theme[`${look}_SUBMIT_BUTTON_TEXT_STYLE`]}>{text.submit}</Text>
          </Touchable>
        </View>
      </ScrollView>
    </Dialog>
  );
}
