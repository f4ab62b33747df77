/** Texts kept on the device between runs. */
export interface DeviceStore {
  /** The stored texts in the order of `keys`, null where there is none. */
  read(keys: readonly string[]): Promise<(string | null)[]>;
  write(pairs: readonly [key: string, text: string][]): Promise<void>;
  remove(keys: readonly string[]): Promise<void>;
}
