import { createContext, useContext } from "react";

/** false around a layer that steps aside for another one or for a call, and keeps what it holds. */
export const ShownContext = createContext(true);

export const useShown = () => useContext(ShownContext);
