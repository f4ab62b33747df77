/** Sets the application's listener, which runs before those of the navigators. It returns true to consume the press. */
export type ListenToBackButton = (onPressed: () => boolean) => void;
