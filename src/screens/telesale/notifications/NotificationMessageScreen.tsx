/*
 * Shows one notification in full, either as a web page or as text. The notification comes whole
 * from the route, so nothing is loaded here except the page itself. Whether its link is accepted
 * decides the layout, the header button and where the message goes: into a dialog above the page,
 * or straight onto the screen with the details below it.
 */
import { Dialog } from "kit/layers/Dialog";
import { Touchable } from "kit/layers/Touchable";
import { isSafeLink, pageSchemes } from "kit/platform/device/links";
import { WebPage } from "kit/platform/device/WebPage";
import { Image, ScrollView, Text, View } from "react-native";
import { BackHeader } from "../../../common/BackHeader";
import { useFullscreenContent } from "../../../common/hooks/useFullscreenContent";
import { RouteNames } from "../../../constants/RouteNames";
import { useTexts } from "../../../languages/useTexts";
import { useRouteParams } from "../../../navigation/RouteParams";
import { useTheme } from "../../../themes/useTheme";
import { notificationDetails, notificationMessage } from "./notificationKinds";

/** Shows the web page of a notification, or its texts if it has none. */
export function NotificationMessageScreen() {
  const texts = useTexts();
  const theme = useTheme();
  const showContent = useFullscreenContent();
  const { notification } = useRouteParams(RouteNames.NAVIGATION_SCREEN_TELESALE_NOTIFICATION_MESSAGE);
  // Worded once here and used by both the text layout and the dialog.
  const message = notificationMessage(notification, texts);
  // Null stands for every link that is not accepted as a page, such as a missing one or
  // "tel:0901234567". Everything below tests this value and not notification.url, so a refused
  // link never reaches WebPage.
  const url = isSafeLink(notification.url, pageSchemes) ? notification.url : null;

  // The function received from showContent removes the content again. It is handed to the dialog
  // as onClosed.
  const onInformationButtonPressed = () =>
    showContent((close) => <InformationBlock message={message} onClosed={close} />);

  // The information icon is there only beside a web page, since otherwise the message is already
  // on screen. The details appear just in the text layout; the dialog gets the message alone.
  return (
    <View style={theme.SCREEN_BLOCK_STYLE}>
      <BackHeader
        look="TELESALE_NOTIFICATION_MESSAGE"
        title={texts.TELESALE_NOTIFICATION_MESSAGE_TITLE_TEXT}
        rightButton={
          url ? (
            <Image
              source={theme.IMAGE_CIRCLE_I}
              style={theme.TELESALE_NOTIFICATION_MESSAGE_HEADER_RIGHT_BUTTON_IMAGE_STYLE}
            />
          ) : null
        }
        rightButtonLabel={texts.TELESALE_NOTIFICATION_MESSAGE_MODAL_TITLE_TEXT}
        onRightButtonPressed={onInformationButtonPressed}
      />
      {url ? (
        <View style={theme.SCREEN_BODY_BLOCK_STYLE}>
          <WebPage url={url} style={theme.TELESALE_NOTIFICATION_MESSAGE_WEB_VIEW_STYLE} />
        </View>
      ) : (
        <ScrollView contentContainerStyle={theme.TELESALE_NOTIFICATION_MESSAGE_CONTENT_BLOCK_STYLE}>
          <Text style={theme.TELESALE_NOTIFICATION_MESSAGE_MESSAGE_TEXT_STYLE}>{message}</Text>
          <Text style={theme.TELESALE_NOTIFICATION_MESSAGE_DETAILS_TEXT_STYLE}>
            {notificationDetails(notification)}
          </Text>
        </ScrollView>
      )}
    </View>
  );
}

/** A dialog with the notification's message, on top of its web page. */
function InformationBlock({ message, onClosed }: { message: string; onClosed: () => void }) {
  // The foot button and the dialog's own dismissal, such as the back button, both end in onClosed,
  // so the two ways out behave alike. The message has its own ScrollView between head and foot, so
  // a long text scrolls apart from the title and the button.
  const texts = useTexts();
  const theme = useTheme();
  return (
    <Dialog
      layerStyle={theme.TELESALE_NOTIFICATION_MESSAGE_MODAL_BLOCK_STYLE}
      cardStyle={theme.TELESALE_NOTIFICATION_MESSAGE_MODAL_CONTENT_BLOCK_STYLE}
      onDismissed={onClosed}
    >
      <View style={theme.TELESALE_NOTIFICATION_MESSAGE_MODAL_HEAD_BLOCK_STYLE}>
        <Text accessibilityRole="header" style={theme.TELESALE_NOTIFICATION_MESSAGE_MODAL_HEAD_TEXT_STYLE}>
          {texts.TELESALE_NOTIFICATION_MESSAGE_MODAL_TITLE_TEXT}
        </Text>
      </View>
      <ScrollView contentContainerStyle={theme.TELESALE_NOTIFICATION_MESSAGE_MODAL_BODY_BLOCK_STYLE}>
        <Text style={theme.TELESALE_NOTIFICATION_MESSAGE_MODAL_BODY_TEXT_STYLE}>{message}</Text>
      </ScrollView>
      <View style={theme.TELESALE_NOTIFICATION_MESSAGE_MODAL_FOOT_BLOCK_STYLE}>
        <Touchable
          style={theme.TELESALE_NOTIFICATION_MESSAGE_MODAL_FOOT_BUTTON_BLOCK_STYLE}
          onPress={onClosed}
        >
          <Text style={theme.TELESALE_NOTIFICATION_MESSAGE_MODAL_FOOT_BUTTON_TEXT_STYLE}>
            {texts.TELESALE_NOTIFICATION_MESSAGE_MODAL_BUTTON_TITLE_TEXT}
          </Text>
        </Touchable>
      </View>
    </Dialog>
  );
}
