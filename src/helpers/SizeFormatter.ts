const decimalUnits = ["kB", "MB", "GB", "TB", "PB", "EB", "ZB", "YB"];
const binaryUnits = ["KiB", "MiB", "GiB", "TiB", "PiB", "EiB", "ZiB", "YiB"];

export const SizeFormatter = {
  /**
   * Formats a number of bytes in the largest unit that fits. If `decimals` is 0, the value is not rounded and keeps all
   * its decimals.
   */
  sizeAsString(bytes: number, inPowersOf1000: boolean, decimals: number): string {
    const step = inPowersOf1000 ? 1000 : 1024;
    const units = inPowersOf1000 ? decimalUnits : binaryUnits;
    let value = bytes;
    let unit = -1;
    while (Math.abs(value) >= step && unit < units.length - 1) {
      value /= step;
      unit += 1;
    }
    return `${decimals ? value.toFixed(decimals) : value} ${units[unit] ?? "B"}`;
  },
};
