/** "wifi", "cellular", "none", "unknown" or another kind of connection. */
type NetworkType = string;

export interface Network {
  getType(): Promise<NetworkType>;
  /** Tells when the device changes its network; returns what ends it. */
  onTypeChange(listener: () => void): () => void;
}
