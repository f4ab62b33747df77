import { useEffect, useState } from "react";

/** The close functions of open layers, each with the component that opened the layer. */
const open = new Map<() => void, object>();

/** Closes the layers that were opened by `owner`, or by any component if no owner is given. */
export function closeWhatIsOpen(owner?: object) {
  for (const [close, opener] of [...open]) {
    if (owner && owner !== opener) continue;
    open.delete(close);
    close();
  }
}

/**
 * Closes layers when the component that opened them unmounts. Returns a function that registers such a layer by its
 * close function.
 */
export function useGoingAlong() {
  const [owner] = useState(() => ({}));
  useEffect(() => () => closeWhatIsOpen(owner), [owner]);
  return (close: () => void) => {
    open.set(close, owner);
    return close;
  };
}
