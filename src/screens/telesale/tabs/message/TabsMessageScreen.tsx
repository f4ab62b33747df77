/*
 * Places the chat SDK's own list of conversations under the application's header. The screen
 * supplies the title and the frame, and shows a loading text as long as there is nothing from the
 * SDK to display.
 */
import { View } from "react-native";
import { useCorvexSdkInstance } from "../../../../common/hooks/useCorvexSdkInstance";
import { MiddleBlock } from "../../../../common/MiddleBlock";
import { HeaderTitle } from "../../../../common/ScreenHeader";
import { useTexts } from "../../../../languages/useTexts";
import { useTheme } from "../../../../themes/useTheme";
import { TabHeader } from "../TabHeader";

/** The message tab: the agent's list of chats. An opened chat covers the whole application. */
export function TabsMessageScreen() {
  const texts = useTexts();
  const theme = useTheme();
  // May be missing, in which case the optional call below yields undefined and the loading text
  // appears. The SDK's header is switched off because TabHeader takes its place.
  const sdk = useCorvexSdkInstance();
  return (
    <View style={theme.SCREEN_BLOCK_STYLE}>
      <TabHeader
        look="TELESALE_TABS_MESSAGE"
        content={
          <HeaderTitle style={theme.TELESALE_TABS_MESSAGE_HEADER_CONTENT_TEXT_STYLE}>
            {texts.TELESALE_TABS_TITLE_MESSAGE_TEXT}
          </HeaderTitle>
        }
      />
      <View style={theme.SCREEN_BODY_BLOCK_STYLE}>
        {sdk?.UIConversations({ withStatusbar: false, withHeader: false }) ?? (
          <MiddleBlock text={texts.LOADING_TEXT} />
        )}
      </View>
    </View>
  );
}
