import { useEffect, useState } from "react";

/** The close functions of open layers, each with the component that opened the layer. */
const open = new Map<() => void, object>();

/** Closes the layers that this component has opened. Without an owner, closes those of all components. */
export function closeWhatIsOpen(owner?: object) {
  for (const [close, opener] of [...open]) {
    if (owner && owner !== opener) continue;
    open.delete(close);
    close();
  }
}

/**
 * Closes layers together with the component that opened them. Returns a function that registers the close function
 * of a layer. It is called when the component unmounts.
 */
export function useGoingAlong() {
  const [owner] = useState(() => ({}));
  useEffect(() => () => closeWhatIsOpen(owner), [owner]);
  return (close: () => void) => {
    open.set(close, owner);
    return close;
  };
}
