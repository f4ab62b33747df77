import { TextTables } from "./TextTables";

// Screens add the spaces between texts themselves. Letters must include their accents (NFC), because accents that are
// separate characters render badly.
test.each(["en", "vn"] as const)(
  "%s: no text is empty, has spaces around it or accents as separate characters",
  (language) => {
    const invalidKeys = Object.entries<string>({ ...TextTables[language] })
      .filter(([, text]) => text === "" || text !== text.trim().normalize("NFC"))
      .map(([key]) => key);

    // The only exception ends in a space, because the update dialog appends the release notes directly.
    expect(invalidKeys).toEqual(["OTA_DIALOG_DESCRIPTION_PREFIX_TEXT"]);
  },
);
