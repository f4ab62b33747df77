/*
 * Draws a styled frame around whatever children it is given and puts a close button after them. It
 * keeps no state: a press only calls the callback from the props, so the parent decides whether
 * the box goes away.
 */
import { Touchable } from "kit/layers/Touchable";
import type { ReactNode } from "react";
import { Text, View } from "react-native";
import { useCorvexSdk } from "../useCorvexSdk";

interface Props {
  onCloseButtonPressed: () => void;
  children: ReactNode;
}

/** The frame of the file box, with the button that closes it. */
export function FileBoxContentBlockComponent({ onCloseButtonPressed, children }: Props) {
  const { CustomStyle, Language } = useCorvexSdk();
  return (
    <View style={CustomStyle.getStyle("CHAT_INPUT_FILE_BOX_CONTENT_BLOCK_STYLE")}>
      {children}
      <Touchable
        style={CustomStyle.getStyle("CHAT_INPUT_FILE_BOX_CLOSE_BUTTON_BLOCK_STYLE")}
        accessibilityLabel={Language.getText("SPOKEN_CLOSE_TEXT")}
        onPress={onCloseButtonPressed}
      >
        <Text style={CustomStyle.getStyle("CHAT_INPUT_FILE_BOX_CLOSE_BUTTON_TEXT_STYLE")}>×</Text>
      </Touchable>
    </View>
  );
}
