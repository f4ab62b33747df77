import NetInfo from "@react-native-community/netinfo";
import type { Network } from "./networkTypes";

export const network: Network = {
  getType: async () => (await NetInfo.fetch()).type,

  onTypeChange(listener) {
    let last: string | null = null;
    return NetInfo.addEventListener(({ type }) => {
      // The first report is the network that there is already.
      if (last !== null && type !== last) listener();
      last = type;
    });
  },
};
