/**
 * A phone that nobody touches turns its screen off, and with it whatever sounds or records. This keeps it on until
 * everybody who asked for it has called the returned function.
 */
export type KeepScreenOn = () => () => void;
