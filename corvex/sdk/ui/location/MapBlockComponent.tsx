import { type ReactNode, useRef, useState } from "react";
import { Image, Text, View } from "react-native";
import { useCorvexSdk } from "../useCorvexSdk";
import { moved, type Place, tilesAround } from "./mapTiles";

interface Props {
  center: Place;
  zoom?: number;
  /** Without it the map stands still. */
  onCenterChanged?: (center: Place) => void;
  /** Lies over the map. */
  children?: ReactNode;
}

/** A map around a place, made of pictures from the address that the host has set. */
export function MapBlockComponent({ center, zoom = 16, onCenterChanged, children }: Props) {
  const { CustomStyle, Language, mapTiles } = useCorvexSdk();
  const [size, setSize] = useState({ width: 0, height: 0 });
  const [hasFailed, setHasFailed] = useState(false);
  const finger = useRef({ pageX: 0, pageY: 0 });

  return (
    <View
      style={CustomStyle.getStyle("MAP_BLOCK_STYLE")}
      accessibilityLabel={Language.getText("SPOKEN_MAP_TEXT")}
      onLayout={({ nativeEvent: { layout } }) => setSize({ width: layout.width, height: layout.height })}
      onStartShouldSetResponder={() => onCenterChanged !== undefined}
      onResponderGrant={({ nativeEvent: { pageX, pageY } }) => {
        finger.current = { pageX, pageY };
      }}
      onResponderMove={({ nativeEvent: { pageX, pageY } }) => {
        const last = finger.current;
        finger.current = { pageX, pageY };
        onCenterChanged?.(moved(center, zoom, last.pageX - pageX, last.pageY - pageY));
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
      {hasFailed ? (
        <Text style={CustomStyle.getStyle("MAP_ERROR_TEXT_STYLE")}>
          {Language.getText("LOCATION_MAP_OPEN_MAP_ERROR_TEXT")}
        </Text>
      ) : null}
      {children}
    </View>
  );
}
