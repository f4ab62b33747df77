/** Persistent storage for strings on the device. */
export interface DeviceStore {
  /** Resolves with the stored strings in the order of `keys`, and null for missing ones. */
  read(keys: readonly string[]): Promise<(string | null)[]>;
  write(pairs: readonly [key: string, text: string][]): Promise<void>;
  remove(keys: readonly string[]): Promise<void>;
}
