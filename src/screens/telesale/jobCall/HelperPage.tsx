/*
 * Shows a linked page in a web view under a bar with a close button and a read-only address. The
 * link is not opened directly but appended to a redirect address from `Config`, and the bar and
 * the web view share the resulting URL. The close button and the back handler both call
 * `onLinkModalShouldHide`, because the component cannot hide itself.
 */
import { useBackHandler } from "kit/hooks/useBackHandler";
import { Touchable } from "kit/layers/Touchable";
import { WebPage } from "kit/platform/device/WebPage";
import { Image, TextInput, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { Config } from "../../../Config";
import { useTexts } from "../../../languages/useTexts";
import { useTheme } from "../../../themes/useTheme";

interface Props {
  /**
   * Must not be encoded yet, or it would be encoded twice.
   */
  link: string;
  onLinkModalShouldHide: () => void;
}

/** A web page about the contact or the job. `AppFullscreenModal` shows it on top of the call screen. */
export function HelperPage({ link, onLinkModalShouldHide }: Props) {
  const texts = useTexts();
  const theme = useTheme();
  const { bottom } = useSafeAreaInsets();
  // The link is a single value inside the redirect URL, so its own separators must be encoded:
  // "a?b=1&c=2" becomes "a%3Fb%3D1%26c%3D2".
  const url = Config.EXTERNAL_LINKS.HTTPS_REDIRECT + encodeURIComponent(link);
  useBackHandler(() => {
    onLinkModalShouldHide();
    // By the convention of React Native's `BackHandler`, true marks the press as handled, so it
    // closes this page without also leaving the call screen below.
    return true;
  });

  return (
    <View style={theme.TELESALE_JOB_CALL_LINK_MODAL_BLOCK_STYLE}>
      <View style={theme.TELESALE_JOB_CALL_LINK_MODAL_CONTENT_BLOCK_STYLE}>
        <View style={theme.TELESALE_JOB_CALL_LINK_MODAL_CONTROLS_BLOCK_STYLE}>
          <Touchable
            accessibilityLabel={texts.SPOKEN_CLOSE_TEXT}
            hitSlop={9}
            style={theme.TELESALE_JOB_CALL_LINK_MODAL_CONTROLS_CLOSE_BUTTON_BLOCK_STYLE}
            onPress={onLinkModalShouldHide}
          >
            <Image
              source={theme.IMAGE_CLOSE}
              style={theme.TELESALE_JOB_CALL_LINK_MODAL_CONTROLS_CLOSE_BUTTON_IMAGE_STYLE}
            />
          </Touchable>
          <TextInput
            {...theme.TELESALE_JOB_CALL_LINK_MODAL_CONTROLS_URL_INPUT_PROP_STYLE}
            value={url}
            editable={false}
            accessibilityLabel={url}
            style={theme.TELESALE_JOB_CALL_LINK_MODAL_CONTROLS_URL_INPUT_STYLE}
          />
        </View>
        <View style={theme.TELESALE_JOB_CALL_LINK_MODAL_PADDING_BLOCK_STYLE} />
        <View style={[theme.TELESALE_JOB_CALL_LINK_MODAL_WEBVIEW_BLOCK_STYLE, { paddingBottom: bottom }]}>
          <WebPage url={url} />
        </View>
      </View>
    </View>
  );
}
