import NetInfo from "@react-native-community/netinfo";
import type { Network } from "./networkTypes";

export const network: Network = {
  getType: async () => (await NetInfo.fetch()).type,

  onTypeChange(listener) {
    let lastType: string | null = null;
    return NetInfo.addEventListener(({ type }) => {
      // The first event reports the current type, not a change.
      if (lastType !== null && type !== lastType) listener();
      lastType = type;
    });
  },
};
