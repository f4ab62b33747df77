/** Creates an object in which each value equals its key. */
export const createNameTable = <Name extends string>(...names: Name[]) =>
  Object.fromEntries(names.map((name) => [name, name])) as { readonly [Key in Name]: Key };
