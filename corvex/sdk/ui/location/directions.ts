import type { Place } from "./mapTiles";

const numbersOf = ({ latitude, longitude }: Place) => `${latitude},${longitude}`;

/** Returns the URL of directions to a place, from the user's position if it is known. */
export const directionsTo = (mapsPage: string, place: Place, start: Place | null): string =>
  `${mapsPage}?daddr=${numbersOf(place)}${start ? `&saddr=${numbersOf(start)}` : ""}`;
