import { Touchable } from "kit/layers/Touchable";
import { addressOf } from "kit/platform/device/addressOf";
import { currentPosition } from "kit/platform/device/currentPosition";
import { useEffect, useEffectEvent, useState } from "react";
import { Image, TextInput, View } from "react-native";
import type { ScreenProps } from "../router/screenOptions";
import { useCorvexSdk } from "../useCorvexSdk";
import { ScreenBlockComponent } from "../widgets/ScreenBlockComponent";
import { ScreenBodyBlockComponent } from "../widgets/ScreenBodyBlockComponent";
import { ScreenHeaderBlockComponent } from "../widgets/ScreenHeaderBlockComponent";
import { useAlerts } from "../widgets/useAlerts";
import { useHardwareBack } from "../widgets/useHardwareBack";
import { MapBlockComponent } from "./MapBlockComponent";
import type { Place } from "./mapTiles";

/** The initial centre of the map if the device's position is unknown: the centre of Saigon. */
const somewhere = { latitude: 10.7769, longitude: 106.7009 };

const timeToLocate = 10_000;
/** The address is fetched when the map has not moved for this time. */
const timeToRest = 500;

const numbersOf = ({ latitude, longitude }: Place) => `${latitude.toFixed(5)}, ${longitude.toFixed(5)}`;

/** Selects a location: the user moves the map under a fixed pin. The map starts at the device's position. */
export function SelectLocationComponent(props: ScreenProps<"SelectLocationComponent">) {
  const { onBackButtonPressed, onSelectDone } = props;
  const { CustomStyle, Language } = useCorvexSdk();
  const { tellError } = useAlerts();
  const [place, setPlace] = useState<Place | null>(null);
  const [address, setAddress] = useState("");
  const [isTyped, setIsTyped] = useState(false);
  useHardwareBack(props);

  const start = useEffectEvent((position: { lat: number; lng: number } | null) => {
    if (!position) tellError("LOCATION_MAP_GET_CURRENT_LOCATION_ERROR_TEXT");
    setPlace(position ? { latitude: position.lat, longitude: position.lng } : somewhere);
  });
  useEffect(() => {
    let isMounted = true;
    currentPosition({ enableHighAccuracy: true, timeout: timeToLocate }).then(
      (position) => isMounted && start(position),
    );
    return () => {
      isMounted = false;
    };
  }, []);

  // Shows the address of the selected location, unless the user has typed one.
  useEffect(() => {
    if (!place || isTyped) return;
    setAddress(numbersOf(place));
    let isLatest = true;
    const timer = setTimeout(async () => {
      const found = await addressOf(place);
      if (found && isLatest) setAddress(found);
    }, timeToRest);
    return () => {
      isLatest = false;
      clearTimeout(timer);
    };
  }, [place, isTyped]);

  const onDoneButtonPressed = () => {
    if (!place) return;
    const location = { address: address.trim() || numbersOf(place), ...place };
    if (onSelectDone({ location })) onBackButtonPressed();
  };

  const label = Language.getText("SPOKEN_ADDRESS_TEXT");
  return (
    <ScreenBlockComponent {...props}>
      <ScreenHeaderBlockComponent
        withHeader={props.withHeader}
        title={Language.getText("LOCATION_MAP_HEADER_TITLE_TEXT")}
        onBackButtonPressed={onBackButtonPressed}
      />
      <ScreenBodyBlockComponent>
        {place ? <MapBlockComponent center={place} onCenterChanged={setPlace} /> : null}
      </ScreenBodyBlockComponent>
      {place ? (
        <View style={CustomStyle.getStyle("SELECT_LOCATION_FOOTER_BLOCK_STYLE")}>
          <View style={CustomStyle.getStyle("SELECT_LOCATION_ADDRESS_BLOCK_STYLE")}>
            <TextInput
              style={CustomStyle.getStyle("SELECT_LOCATION_ADDRESS_STYLE")}
              value={address}
              placeholder={label}
              accessibilityLabel={label}
              onChangeText={(text) => {
                setIsTyped(true);
                setAddress(text);
              }}
              {...CustomStyle.getStyle("SEARCH_INPUT_PROPS_STYLE")}
            />
          </View>
          <Touchable
            style={CustomStyle.getStyle("CHAT_INPUT_SEND_BUTTON_BLOCK_STYLE")}
            hitSlop={4}
            accessibilityLabel={Language.getText("SPOKEN_SEND_TEXT")}
            onPress={onDoneButtonPressed}
          >
            <Image
              source={CustomStyle.getImage("IMAGE_SEND")}
              style={CustomStyle.getStyle("CHAT_INPUT_SEND_BUTTON_IMAGE_STYLE")}
            />
          </Touchable>
        </View>
      ) : null}
    </ScreenBlockComponent>
  );
}
