/*
 * Keeps a set of open requests and has the phone's screen stay on while that set is not empty.
 */
import InCallManager from "react-native-incall-manager";
import type { KeepScreenOn } from "./keepScreenOnTypes";

const activeRequests = new Set<object>();

const updatePhone = () => InCallManager.setKeepScreenOn(activeRequests.size > 0);

export const keepScreenOn: KeepScreenOn = () => {
  const ownRequest = {};
  activeRequests.add(ownRequest);
  updatePhone();
  return () => {
    // `delete` returns true only the first time, so running the same function twice changes
    // nothing.
    if (activeRequests.delete(ownRequest)) updatePhone();
  };
};
