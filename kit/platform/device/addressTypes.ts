/** The address of a place as people write it; null where the device knows none. */
export type AddressOf = (place: { latitude: number; longitude: number }) => Promise<string | null>;
