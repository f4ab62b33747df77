/*
 * Lets the user choose a location by moving a map, and passes its coordinates and address to
 * `onSelectDone`. The screen first asks for the device's position; until that resolves, `center`
 * is null and neither the map nor the footer is rendered. Each new centre shows its coordinates at
 * once and then starts a delayed address lookup. Typing ends these updates for as long as the
 * screen is mounted, as nothing resets `isAddressTyped`.
 */
import { Touchable } from "kit/layers/Touchable";
import { findAddress } from "kit/platform/device/findAddress";
import { getCurrentPosition } from "kit/platform/device/getCurrentPosition";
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
import type { Coordinates } from "./mapTiles";

/** The initial centre of the map if the device's position is unknown: the centre of Saigon. */
const DEFAULT_CENTER = { latitude: 10.7769, longitude: 106.7009 };

const LOCATE_TIMEOUT_MS = 10_000;
/** The address is fetched when the map has not moved for this time. */
const ADDRESS_DELAY_MS = 500;

/**
 * Always five decimals: the default centre becomes "10.77690, 106.70090".
 */
const formatCoordinates = ({ latitude, longitude }: Coordinates) =>
  `${latitude.toFixed(5)}, ${longitude.toFixed(5)}`;

/** Selects a location: the user moves the map under a fixed pin. The map starts at the device's position. */
export function SelectLocationComponent(props: ScreenProps<"SelectLocationComponent">) {
  const { onBackButtonPressed, onSelectDone } = props;
  const { CustomStyle, Language } = useCorvexSdk();
  const { showError } = useAlerts();
  const [center, setCenter] = useState<Coordinates | null>(null);
  const [address, setAddress] = useState("");
  const [isAddressTyped, setIsAddressTyped] = useState(false);
  useHardwareBack(props);

  // An effect event, so that the effect below can use the current `showError` without listing it
  // as a dependency, and asks for the position only when the screen mounts.
  const setInitialCenter = useEffectEvent((position: { lat: number; lng: number } | null) => {
    if (!position) showError("LOCATION_MAP_GET_CURRENT_LOCATION_ERROR_TEXT");
    setCenter(position ? { latitude: position.lat, longitude: position.lng } : DEFAULT_CENTER);
  });
  useEffect(() => {
    // Keeps a late position from showing an error after the screen has closed.
    let isMounted = true;
    getCurrentPosition({ enableHighAccuracy: true, timeout: LOCATE_TIMEOUT_MS }).then(
      (position) => isMounted && setInitialCenter(position),
    );
    return () => {
      isMounted = false;
    };
  }, []);

  // Shows the address of the selected location, unless the user has typed one.
  useEffect(() => {
    // `isAddressTyped` is a dependency, so the first typed character also runs the cleanup, which
    // cancels a pending lookup before it can replace the user's text.
    if (!center || isAddressTyped) return;
    // Replaces the address of the previous centre at once, so that it is not sent with the new
    // coordinates. The coordinates stay if no address is found.
    setAddress(formatCoordinates(center));
    // Clearing the timer does not stop a lookup that has already begun. This flag drops its result
    // if the centre has changed since.
    let isLatest = true;
    const timer = setTimeout(async () => {
      const foundAddress = await findAddress(center);
      if (foundAddress && isLatest) setAddress(foundAddress);
    }, ADDRESS_DELAY_MS);
    return () => {
      isLatest = false;
      clearTimeout(timer);
    };
  }, [center, isAddressTyped]);

  const onDoneButtonPressed = () => {
    if (!center) return;
    // A blank address, such as one that the user has deleted, falls back to the coordinates.
    const location = { address: address.trim() || formatCoordinates(center), ...center };
    // Goes back only if `onSelectDone` returns a truthy value. Otherwise the screen stays open and
    // keeps the selection.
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
        {center ? <MapBlockComponent center={center} onCenterChanged={setCenter} /> : null}
      </ScreenBodyBlockComponent>
      {center ? (
        <View style={CustomStyle.getStyle("SELECT_LOCATION_FOOTER_BLOCK_STYLE")}>
          <View style={CustomStyle.getStyle("SELECT_LOCATION_ADDRESS_BLOCK_STYLE")}>
            <TextInput
              style={CustomStyle.getStyle("SELECT_LOCATION_ADDRESS_STYLE")}
              value={address}
              placeholder={label}
              accessibilityLabel={label}
              onChangeText={(text) => {
                setIsAddressTyped(true);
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
