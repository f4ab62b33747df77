import InCallManager from "react-native-incall-manager";
import type { KeepScreenOn } from "./keepScreenOnTypes";

const users = new Set<object>();

const updatePhone = () => InCallManager.setKeepScreenOn(users.size > 0);

export const keepScreenOn: KeepScreenOn = () => {
  const user = {};
  users.add(user);
  updatePhone();
  return () => {
    if (users.delete(user)) updatePhone();
  };
};
