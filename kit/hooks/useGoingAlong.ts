import { useEffect, useRef } from "react";

/**
 * For what a component opens over the application and what has no meaning without it: answers a function that
 * takes in how to close it, and calls that when the component goes.
 */
export function useGoingAlong() {
  const open = useRef<(() => void)[]>([]);
  useEffect(
    () => () => {
      for (const close of open.current) close();
    },
    [],
  );
  return (close: () => void) => {
    open.current.push(close);
    return close;
  };
}
