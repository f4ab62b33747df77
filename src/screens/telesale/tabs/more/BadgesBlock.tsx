/*
 * Shows the given badges in a row that scrolls sideways, or a short text if there are none.
 */
import { Image, ScrollView, Text, View } from "react-native";
import type { UserBadge } from "../../../../api/records/user";
import { MiddleBlock } from "../../../../common/MiddleBlock";
import { useTexts } from "../../../../languages/useTexts";
import { useTheme } from "../../../../themes/useTheme";

/**
 * The list itself must exist, since its length is read without a check; the account tab passes an
 * empty array when the user has no badges. The index serves as the key, so badges may share a
 * title or an icon.
 */
export function BadgesBlock({ badges }: { badges: UserBadge[] }) {
  const theme = useTheme();
  const texts = useTexts();
  return (
    <View style={theme.TELESALE_TABS_MORE_BADGES_BLOCK_STYLE}>
      {badges.length === 0 ? (
        <MiddleBlock text={texts.TELESALE_TABS_MORE_BADGE_EMPTY_TEXT} />
      ) : (
        <ScrollView horizontal showsHorizontalScrollIndicator={false}>
          {badges.map(({ icon, title }, index) => (
            <View key={index} style={theme.TELESALE_TABS_MORE_BADGE_ITEM_BLOCK_STYLE}>
              <Image source={{ uri: icon }} style={theme.TELESALE_TABS_MORE_BADGE_IMAGE_STYLE} />
              <Text style={theme.TELESALE_TABS_MORE_BADGE_TEXT_STYLE}>{title}</Text>
            </View>
          ))}
        </ScrollView>
      )}
    </View>
  );
}
