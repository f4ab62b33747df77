/** Resolves with the postal address of a place, or null if the device finds none. */
export type AddressOf = (place: { latitude: number; longitude: number }) => Promise<string | null>;
