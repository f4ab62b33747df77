import { TextTables } from "./TextTables";

// Screens add the spaces between texts themselves. Accents that are separate characters render badly.
test.each(["en", "vn"] as const)(
  "%s: no text is empty, has spaces around it or accents as separate characters",
  (language) => {
    const invalidKeys = Object.entries<string>({ ...TextTables[language] })
      .filter(([, text]) => text === "" || text !== text.trim().normalize("NFC"))
      .map(([key]) => key);

    // The release notes follow this text directly.
    expect(invalidKeys).toEqual(["OTA_DIALOG_DESCRIPTION_PREFIX_TEXT"]);
  },
);
