/** Sets the only listener, called before those of the navigators. It returns whether the press is consumed. */
export type ListenToBackButton = (onPressed: () => boolean) => void;
