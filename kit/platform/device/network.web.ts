/*
 * Derives the type of the network from the browser's online flag and, where it exists, its
 * connection object. Three browser events lead to the same comparison with the last type.
 */
import type { Network } from "./networkTypes";

interface Connection extends EventTarget {
  /** Only browsers on phones set this property. */
  type?: string;
}

const connection = (navigator as { connection?: Connection }).connection;

const readType = () => (navigator.onLine ? (connection?.type ?? "other") : "none");

export const network: Network = {
  getType: async () => readType(),

  onTypeChange(listener) {
    // Read at subscription, so even the first event is reported if the type differs.
    let lastType = readType();
    const onChange = () => {
      const type = readType();
      if (type !== lastType) listener();
      lastType = type;
    };
    window.addEventListener("online", onChange);
    window.addEventListener("offline", onChange);
    connection?.addEventListener("change", onChange);
    return () => {
      window.removeEventListener("online", onChange);
      window.removeEventListener("offline", onChange);
      connection?.removeEventListener("change", onChange);
    };
  },
};
