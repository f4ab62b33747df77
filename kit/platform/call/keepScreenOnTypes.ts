/**
 * Keeps the screen on until every caller has called its returned function. Otherwise, a phone that is not touched
 * turns it off and stops sounds and recordings.
 */
export type KeepScreenOn = () => () => void;
