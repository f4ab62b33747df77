import type { Coordinates } from "./mapTiles";

const formatCoordinates = ({ latitude, longitude }: Coordinates) => `${latitude},${longitude}`;

/** Returns the URL of directions to a place, from the user's position if it is known. */
export const getDirectionsUrl = (
  mapsPage: string,
  destination: Coordinates,
  start: Coordinates | null,
): string =>
  `${mapsPage}?daddr=${formatCoordinates(destination)}${start ? `&saddr=${formatCoordinates(start)}` : ""}`;
