import { Asset } from "expo-asset";

const files = {
  "Manrope-Medium": require("../static/fonts/Manrope-Medium.woff2"),
  "Manrope-Bold": require("../static/fonts/Manrope-Bold.woff2"),
  "Manrope-ExtraBold": require("../static/fonts/Manrope-ExtraBold.woff2"),
};

for (const [family, file] of Object.entries(files)) {
  const font = new FontFace(family, `url(${Asset.fromModule(file).uri})`, { display: "swap" });
  document.fonts.add(font);
  font.load().catch(() => {});
}

/** Browsers render text at once with a system font, and switch when the font is loaded. */
export const useAppFonts = () => true;
