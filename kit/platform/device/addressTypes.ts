/** Resolves with the postal address of a place, or null if the device finds none. */
export type FindAddress = (place: { latitude: number; longitude: number }) => Promise<string | null>;
