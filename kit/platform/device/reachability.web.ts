// A browser tells by itself whether it is online.
export {};
