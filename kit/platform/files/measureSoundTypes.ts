/** Loads no more of a sound than tells its length, in seconds. Answers how to give up. */
export type MeasureSound = (address: string, onMeasured: (length: number) => void) => () => void;
