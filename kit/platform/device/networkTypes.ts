/** "wifi", "cellular", "none", "unknown" or another kind of connection. */
type NetworkType = string;

export interface Network {
  getType(): Promise<NetworkType>;
  /** Notifies when the type of the network changes. Returns a function that unsubscribes. */
  onTypeChange(listener: () => void): () => void;
}
