// Only browsers need code for the space bar.
export {};
