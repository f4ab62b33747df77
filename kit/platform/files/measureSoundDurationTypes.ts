/** Reads the duration of a sound, in seconds, without loading all of it. Returns a function that cancels this. */
export type MeasureSoundDuration = (url: string, onMeasured: (duration: number) => void) => () => void;
