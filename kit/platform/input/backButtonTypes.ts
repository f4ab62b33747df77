/** Tells of each back press; the listener answers whether it is consumed. There is one, asked before all others. */
export type ListenToBackButton = (onPressed: () => boolean) => void;
