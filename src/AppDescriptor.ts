/**
 * Constant application names; `as const` makes them read-only literal types.
 */
export const AppDescriptor = { name: "Kestrel", displayName: "Kestrel" } as const;
