import { TextTables } from "./TextTables";

// Screens join texts with a blank of their own. Accents typed as separate characters draw badly.
test.each(["en", "vn"] as const)(
  "%s: no text is empty, has blanks around it or loose accents",
  (language) => {
    const faulty = Object.entries<string>({ ...TextTables[language] })
      .filter(([, text]) => text === "" || text !== text.trim().normalize("NFC"))
      .map(([key]) => key);

    // The release notes are put right behind this one.
    expect(faulty).toEqual(["OTA_DIALOG_DESCRIPTION_PREFIX_TEXT"]);
  },
);
