/*
 * Shows a map centred on the location with the address below it, as one pressable area that passes
 * the location to the caller.
 */
import { Touchable } from "kit/layers/Touchable";
import { Text, View } from "react-native";
import type { ChatLocation } from "../../../core/records/chat";
import { MapBlockComponent } from "../../location/MapBlockComponent";
import { useCorvexSdk } from "../../useCorvexSdk";
import { useExclusiveMedia } from "../useExclusiveMedia";

interface Props {
  location: ChatLocation;
  messageKey: string;
  onMessageLocationPressed: (pressed: { location: ChatLocation }) => void;
}

export function MessageLocationBlockComponent({ location, messageKey, onMessageLocationPressed }: Props) {
  const { CustomStyle } = useCorvexSdk();
  // No second argument is given, because there is nothing to pause here when another message
  // starts playing. The hook is used just to announce this message.
  const stopOthers = useExclusiveMedia(messageKey);
  return (
    <Touchable
      style={CustomStyle.getStyle("MESSAGE_TYPE_MEDIA_LOCATION_BLOCK_STYLE")}
      onPress={() => {
        // Announces this message before the callback runs, so that sounds and videos of other
        // messages are paused by the time the caller reacts.
        stopOthers();
        onMessageLocationPressed({ location });
      }}
    >
      <View style={CustomStyle.getStyle("MESSAGE_TYPE_MEDIA_LOCATION_MAP_BLOCK_STYLE")}>
        <MapBlockComponent center={location} />
        <View style={CustomStyle.getStyle("MESSAGE_TYPE_MEDIA_LOCATION_MAP_COVER_BLOCK_STYLE")} />
      </View>
      <Text style={CustomStyle.getStyle("MESSAGE_TYPE_MEDIA_LOCATION_ADDRESS_TEXT_STYLE")}>
        {location.address}
      </Text>
    </Touchable>
  );
}
