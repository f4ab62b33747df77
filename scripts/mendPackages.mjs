// Mends installed packages; npm runs it after every installation.
import { readFileSync, renameSync, writeFileSync } from "node:fs";
import { fileURLToPath } from "node:url";

const handler = fileURLToPath(
  new URL("../node_modules/expo-image-picker/ios/MediaHandler.swift", import.meta.url),
);
const asksItem = "itemProvider.canLoadObject(ofClass: PHLivePhoto.self)";
const isWanted = "options.mediaTypes.contains(.livePhotos)";
// Since iOS 27.1 an item that is asked for a live photo ends the application, so only who wants one may ask.
const faulty = `if ${asksItem} && ${isWanted} {`;
const sound = `if ${isWanted} && ${asksItem} {`;

const code = readFileSync(handler, "utf8");
if (code.includes(faulty)) {
  // A new file, since copies of this project may share the packages' files by links.
  writeFileSync(`${handler}.new`, code.replace(faulty, sound));
  renameSync(`${handler}.new`, handler);
} else if (!code.includes(sound)) {
  console.error("expo-image-picker asks for live photos in another way than scripts/mendPackages.mjs knows.");
  console.error("From 58.0.5 on it needs no mending, and the script can go.");
  process.exitCode = 1;
}
