/*
 * Prints pairs of title and value as selectable text, so that an agent can copy them.
 */
import { device } from "kit/platform/device/device";
import { Text, View } from "react-native";
import type { User } from "../../../../api/records/user";
import { useTexts } from "../../../../languages/useTexts";
import { useTheme } from "../../../../themes/useTheme";

/** The data that agents need when they contact support: user ID, phone number and build. */
export function AboutBlock({ user }: { user: User }) {
  const theme = useTheme();
  const texts = useTexts();
  // A pair with an empty or missing value is dropped together with its title: without a phone
  // number, two lines remain. The titles also serve as React keys, so they must differ from one
  // another in each language.
  const lines = [
    [texts.TELESALE_TABS_MORE_ABOUT_UID_TEXT, user.uid],
    [texts.TELESALE_TABS_MORE_ABOUT_PHONE_TEXT, user.mobile],
    [texts.TELESALE_TABS_MORE_ABOUT_BUILD_TEXT, device.updateLabel],
  ];
  return (
    <View style={theme.TELESALE_TABS_MORE_ABOUT_BLOCK_STYLE}>
      {lines.map(([title, value]) =>
        value ? (
          <Text key={title} selectable style={theme.TELESALE_TABS_MORE_ABOUT_TEXT_STYLE}>
            {title}: {value}
          </Text>
        ) : null,
      )}
    </View>
  );
}
