/*
 * Shows a location on a map that the user can move, and opens directions to it. When the screen
 * mounts, it asks for the user's position and keeps the answer in a ref. The button builds its
 * link from the location and whatever that ref holds at the time of the press, so a press does not
 * wait for the position. The center of the map is separate state, so moving the map affects
 * neither the pin nor the destination.
 */
import { getCurrentPosition } from "kit/platform/device/getCurrentPosition";
import { openLink } from "kit/platform/device/openLink";
import { useEffect, useEffectEvent, useRef, useState } from "react";
import { View } from "react-native";
import type { ScreenProps } from "../router/screenOptions";
import { useCorvexSdk } from "../useCorvexSdk";
import { ScreenBlockComponent } from "../widgets/ScreenBlockComponent";
import { ScreenBodyBlockComponent } from "../widgets/ScreenBodyBlockComponent";
import { ScreenHeaderBlockComponent } from "../widgets/ScreenHeaderBlockComponent";
import { useAlerts } from "../widgets/useAlerts";
import { useHardwareBack } from "../widgets/useHardwareBack";
import { getDirectionsUrl } from "./directions";
import { LocationMapFooterBlockComponent } from "./LocationMapFooterBlockComponent";
import { MapBlockComponent } from "./MapBlockComponent";
import { type Coordinates, isOnMap } from "./mapTiles";

/**
 * The timeout for finding the user's position. It is too short for satellite positioning, so the position is requested
 * without high accuracy.
 */
const LOCATE_TIMEOUT_MS = 2000;

/** Shows a location from a chat on a map, with a button that opens directions to it. */
export function LocationMapComponent(props: ScreenProps<"LocationMapComponent">) {
  const { location, onBackButtonPressed } = props;
  const { CustomStyle, Language, linkConstants } = useCorvexSdk();
  const { showError } = useAlerts();
  // Starts at the location and then follows the map block, which reports a new center and gets it
  // back as a prop. The pin and the link keep using `location`.
  const [center, setCenter] = useState<Coordinates>(location);
  // A ref is enough, because the position is read only on a press and its arrival changes nothing
  // on the screen. It is null until a position is found, and stays null if none is.
  const currentLocation = useRef<Coordinates | null>(null);
  useHardwareBack(props);

  // Without a position the user sees an error text, but the button still works: the link is then
  // built with null as the start.
  const getCurrentLocation = useEffectEvent(async () => {
    const position = await getCurrentPosition({ enableHighAccuracy: false, timeout: LOCATE_TIMEOUT_MS });
    if (position) currentLocation.current = { latitude: position.lat, longitude: position.lng };
    else showError("LOCATION_MAP_GET_CURRENT_LOCATION_ERROR_TEXT");
  });
  // The empty list ties the request to mounting, so renders caused by moving the map do not repeat
  // it. `getCurrentLocation` is an effect event, which does not belong in the dependencies.
  useEffect(() => {
    getCurrentLocation();
  }, []);

  const openMapButtonPressed = async () => {
    const link = getDirectionsUrl(linkConstants.LINK_GOOGLE_MAP_WEB, location, currentLocation.current);
    // The coordinates are checked first, so a link for a location outside the map is built but not
    // opened. That case and a link that cannot be opened show the same error text.
    if (!isOnMap(location) || !(await openLink(link))) showError("LOCATION_MAP_OPEN_MAP_ERROR_TEXT");
  };

  return (
    <ScreenBlockComponent {...props}>
      <ScreenHeaderBlockComponent
        withHeader={props.withHeader}
        title={Language.getText("LOCATION_MAP_HEADER_TITLE_TEXT")}
        onBackButtonPressed={onBackButtonPressed}
      />
      <ScreenBodyBlockComponent>
        <View style={CustomStyle.getStyle("LOCATION_MAP_CONTENT_BLOCK_STYLE")}>
          <MapBlockComponent center={center} pin={location} onCenterChanged={setCenter} />
        </View>
      </ScreenBodyBlockComponent>
      <LocationMapFooterBlockComponent openMapButtonPressed={openMapButtonPressed} />
    </ScreenBlockComponent>
  );
}
