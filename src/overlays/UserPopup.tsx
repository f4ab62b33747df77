/*
 * Shows a popup's HTML in a scrolling card above a footer with one or two buttons. The ways out
 * all go through the dismiss prop: the footer's dismiss button, the dialog's own dismissal, and
 * the action button, which then moves on to a screen if the popup was still open.
 */
import { Dialog } from "kit/layers/Dialog";
import { Touchable } from "kit/layers/Touchable";
import { ScrollView, Text, View } from "react-native";
import type { PopupData } from "../api/records/home";
import { Html } from "../common/Html";
import { useTexts } from "../languages/useTexts";
import { getPopupTarget } from "../navigation/targets";
import { useOpenTargetScreen } from "../navigation/useOpenTargetScreen";
import { useScreenWidth } from "../themes/useScreenWidth";
import { useTheme } from "../themes/useTheme";

interface Props {
  popup: PopupData;
  /** Closes the popup, and returns whether it was still open. */
  dismiss: () => boolean;
}

/** A message from the server, with an optional button that opens a screen. */
export function UserPopup({ popup, dismiss }: Props) {
  const theme = useTheme();
  const texts = useTexts();
  const openTargetScreen = useOpenTargetScreen();
  const width = useScreenWidth();
  // The card fills the screen less the layer's padding on both sides, up to its maxWidth: with a
  // width of 400, a padding of 20 and a maxWidth of 340 it is min(360, 340) = 340. The HTML gets
  // this less the body's own padding, so the theme must give all three as plain numbers.
  const cardWidth = Math.min(
    width - 2 * theme.USER_POPUP_BLOCK_STYLE.paddingHorizontal,
    theme.USER_POPUP_CONTENT_BLOCK_STYLE.maxWidth,
  );

  // The popup closes before the navigation starts, because the result of dismiss decides whether
  // to navigate at all.
  const onActionButtonPressed = () => {
    // Ignores the second press of a double press: the popup is closed by then.
    if (dismiss()) openTargetScreen(getPopupTarget(popup));
  };

  // Without a button label the footer has the dismiss button alone, even if the popup has a
  // target.
  return (
    <Dialog
      layerStyle={theme.USER_POPUP_BLOCK_STYLE}
      cardStyle={theme.USER_POPUP_CONTENT_BLOCK_STYLE}
      onDismissed={dismiss}
    >
      <View style={theme.USER_POPUP_CONTENT_BODY_BLOCK_STYLE}>
        <ScrollView style={theme.USER_POPUP_CONTENT_BODY_HTML_BLOCK_STYLE}>
          <Html
            html={popup.html}
            contentWidth={cardWidth - 2 * theme.USER_POPUP_CONTENT_BODY_BLOCK_STYLE.padding}
          />
        </ScrollView>
      </View>
      <View style={theme.USER_POPUP_CONTENT_FOOTER_BLOCK_STYLE}>
        <Touchable style={theme.USER_POPUP_CONTENT_FOOTER_DISMISS_BUTTON_BLOCK_STYLE} onPress={dismiss}>
          <Text style={theme.USER_POPUP_CONTENT_FOOTER_DISMISS_BUTTON_TEXT_STYLE}>
            {texts.USER_POPUP_DISMISS_BUTON_TITLE_TEXT}
          </Text>
        </Touchable>
        {popup.button ? (
          <Touchable
            style={theme.USER_POPUP_CONTENT_FOOTER_ACTION_BUTTON_BLOCK_STYLE}
            onPress={onActionButtonPressed}
          >
            <Text style={theme.USER_POPUP_CONTENT_FOOTER_ACTION_BUTTON_TEXT_STYLE}>{popup.button}</Text>
          </Touchable>
        ) : null}
      </View>
    </Dialog>
  );
}
