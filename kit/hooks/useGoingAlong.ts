import { useEffect, useState } from "react";

/** How to close what components have opened, and which one has. */
const open = new Map<() => void, object>();

/** Closes what a component has opened over the application, or what all have: for whoever leads to another screen. */
export function closeWhatIsOpen(owner?: object) {
  for (const [close, opener] of [...open]) {
    if (owner && owner !== opener) continue;
    open.delete(close);
    close();
  }
}

/**
 * For what a component opens over the application and what has no meaning without it: answers a function that
 * takes in how to close it, and calls that when the component goes.
 */
export function useGoingAlong() {
  const [owner] = useState(() => ({}));
  useEffect(() => () => closeWhatIsOpen(owner), [owner]);
  return (close: () => void) => {
    open.set(close, owner);
    return close;
  };
}
