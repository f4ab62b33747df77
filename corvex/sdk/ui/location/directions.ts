import type { Place } from "./mapTiles";

const numbersOf = ({ latitude, longitude }: Place) => `${latitude},${longitude}`;

/** The address of the way to a place, from where the user is if that is known. */
export const directionsTo = (mapsPage: string, place: Place, start: Place | null): string =>
  `${mapsPage}?daddr=${numbersOf(place)}${start ? `&saddr=${numbersOf(start)}` : ""}`;
