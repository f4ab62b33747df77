export const PhoneNumberHelper = {
  /**
   * Hides all but the first three and the last four characters. Numbers with fewer than seven characters are hidden
   * completely.
   */
  mask(phone: string | null | undefined): string {
    if (!phone) {
      return "X".repeat(10);
    }
    if (phone.length < 7) {
      return "X".repeat(phone.length);
    }
    return phone.slice(0, 3) + "X".repeat(phone.length - 7) + phone.slice(-4);
  },
};
