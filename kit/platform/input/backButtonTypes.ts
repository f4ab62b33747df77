/**
 * Sets the application's listener for the back button. It runs before the listeners of React Navigation, and returns
 * true if these must not run.
 */
export type ListenToBackButton = (onPressed: () => boolean) => void;
