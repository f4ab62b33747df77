import NetInfo from "@react-native-community/netinfo";

/** "wifi", "cellular", "none", "unknown" or another kind of connection. */
type NetworkType = string;

export const network = {
  getType: async (): Promise<NetworkType> => (await NetInfo.fetch()).type,

  /** Tells when the device changes its network; returns what ends it. */
  onTypeChange(listener: () => void): () => void {
    let last: NetworkType | null = null;
    return NetInfo.addEventListener(({ type }) => {
      // The first report is the network that there is already.
      if (last !== null && type !== last) listener();
      last = type;
    });
  },
};
