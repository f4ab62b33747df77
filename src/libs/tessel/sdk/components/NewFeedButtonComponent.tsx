/*
 * Draws the user's avatar, a placeholder text and a picture icon as one button, and leaves the
 * reaction to a press to the parent.
 */
import { Touchable } from "kit/layers/Touchable";
import { Image, Text } from "react-native";
import { useConnectedUser, useTesselSdk } from "../useTesselSdk";
import { Avatar } from "./Avatar";

/** A button that looks like an empty post. The host opens the form when it is pressed. */
export function NewFeedButtonComponent({ onPressed }: { onPressed: () => void }) {
  const { Language, Theme } = useTesselSdk();
  // Can be null, as this button does not wait for a connected user. The default avatar is shown
  // then.
  const user = useConnectedUser();
  // The placeholder here is a plain text and not an input, so the colour is taken out of the
  // input's props and applied as a text style.
  const { placeholderTextColor } = Theme.getStyle("NEW_FEED_BUTTON_INPUT_PROPS_STYLE");
  return (
    <Touchable style={Theme.getStyle("NEW_FEED_BUTTON_BLOCK_STYLE")} onPress={onPressed}>
      <Avatar user={user} style={Theme.getStyle("NEW_FEED_BUTTON_AVATAR_STYLE")} />
      <Text style={[Theme.getStyle("NEW_FEED_BUTTON_INPUT_STYLE"), { color: placeholderTextColor }]}>
        {Language.getText("NEW_FEED_BUTTON_PLACEHOLDER_TEXT")}
      </Text>
      <Image source={Theme.getImage("IMAGE_IMAGE")} style={Theme.getStyle("NEW_FEED_BUTTON_IMAGE_STYLE")} />
    </Touchable>
  );
}
