/*
 * Draws a map from image tiles with a pin, and lets the user drag and zoom it. The centre belongs
 * to the caller: a drag only computes a new centre and reports it through `onCenterChanged`, and
 * the map moves once the caller passes that centre back. The zoom level, the measured size and the
 * tile error are local state. Tiles and the offset of the pin are computed again on each render.
 */
import { Touchable } from "kit/layers/Touchable";
import { useRef, useState } from "react";
import { Image, Text, View } from "react-native";
import { useCorvexSdk } from "../useCorvexSdk";
import { type Coordinates, getDistance, isOnMap, moveBy, tilesAround } from "./mapTiles";

interface Props {
  center: Coordinates;
  /** The position of the pin. By default, the centre of the map. */
  pin?: Coordinates;
  /** Called when the user moves the map. Without it, the map cannot be moved or zoomed. */
  onCenterChanged?: (center: Coordinates) => void;
}

/** Zoom levels. 16 shows some streets, 5 a whole country and 19 single houses. */
const zoomLevels = { initial: 16, smallest: 5, largest: 19 };

/** A map of image tiles. The host of the SDK sets their URL. */
export function MapBlockComponent({ center, pin = center, onCenterChanged }: Props) {
  const { CustomStyle, Language, mapTiles } = useCorvexSdk();
  // Zero until the first `onLayout`. No tiles are rendered while the width is 0, because the size
  // decides which tiles are needed.
  const [size, setSize] = useState({ width: 0, height: 0 });
  const [zoom, setZoom] = useState(zoomLevels.initial);
  // Shared by all tiles: an error of any tile shows the text, and the next tile that loads removes
  // it.
  const [hasFailed, setHasFailed] = useState(false);
  const lastTouch = useRef({ pageX: 0, pageY: 0 });
  // The offset of the pin from the centre, in points. Without a `pin`, both values are 0, so the
  // pin stays in place during a drag.
  const { right, down } = getDistance(center, pin, zoom);

  return (
    <View
      style={CustomStyle.getStyle("MAP_BLOCK_STYLE")}
      accessibilityLabel={Language.getText("SPOKEN_MAP_TEXT")}
      onLayout={({ nativeEvent: { layout } }) => setSize({ width: layout.width, height: layout.height })}
      onStartShouldSetResponder={() => onCenterChanged !== undefined}
      onResponderGrant={({ nativeEvent: { pageX, pageY } }) => {
        lastTouch.current = { pageX, pageY };
      }}
      onResponderMove={({ nativeEvent: { pageX, pageY } }) => {
        // Read before it is overwritten: each event moves the map by the distance since the
        // previous event, not since the start of the touch.
        const previous = lastTouch.current;
        lastTouch.current = { pageX, pageY };
        // The centre moves against the finger, so that the map follows it. A finger that goes from
        // 100 to 90 gives 10, which moves the centre 10 points to the right.
        onCenterChanged?.(moveBy(center, zoom, previous.pageX - pageX, previous.pageY - pageY));
      }}
    >
      {size.width
        ? tilesAround(mapTiles, center, zoom, size).map(({ uri, left, top }) => (
            <Image
              key={uri}
              source={{ uri }}
              style={[CustomStyle.getStyle("MAP_TILE_STYLE"), { left, top }]}
              onLoad={() => setHasFailed(false)}
              onError={() => setHasFailed(true)}
            />
          ))
        : null}
      {isOnMap(pin) ? (
        <View pointerEvents="none" style={CustomStyle.getStyle("MAP_PIN_BLOCK_STYLE")}>
          <Image
            source={CustomStyle.getImage("IMAGE_LOCATION")}
            style={[
              CustomStyle.getStyle("MAP_PIN_IMAGE_STYLE"),
              { transform: [{ translateX: right }, { translateY: down }] },
            ]}
          />
        </View>
      ) : null}
      {hasFailed ? (
        <Text style={CustomStyle.getStyle("MAP_ERROR_TEXT_STYLE")}>
          {Language.getText("LOCATION_MAP_OPEN_MAP_ERROR_TEXT")}
        </Text>
      ) : null}
      {onCenterChanged ? (
        <View style={CustomStyle.getStyle("MAP_ZOOM_BLOCK_STYLE")}>
          <Touchable
            style={CustomStyle.getStyle("MAP_ZOOM_BUTTON_STYLE")}
            accessibilityLabel={Language.getText("SPOKEN_ZOOM_IN_TEXT")}
            onPress={() => setZoom(Math.min(zoomLevels.largest, zoom + 1))}
          >
            <Text style={CustomStyle.getStyle("MAP_ZOOM_TEXT_STYLE")}>+</Text>
          </Touchable>
          <Touchable
            style={CustomStyle.getStyle("MAP_ZOOM_BUTTON_STYLE")}
            accessibilityLabel={Language.getText("SPOKEN_ZOOM_OUT_TEXT")}
            onPress={() => setZoom(Math.max(zoomLevels.smallest, zoom - 1))}
          >
            <Text style={CustomStyle.getStyle("MAP_ZOOM_TEXT_STYLE")}>−</Text>
          </Touchable>
        </View>
      ) : null}
    </View>
  );
}
