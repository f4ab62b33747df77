// Patches faults in installed packages. Runs after each `npm install`, and at the start of `npm start` and `npm test`.
import { existsSync, readFileSync, renameSync, writeFileSync } from "node:fs";
import { fileURLToPath } from "node:url";

/**
 * The two halves of one Swift condition are kept apart so that the patch can swap them. Swift
 * evaluates the right side of && only if the left side is true, so the order decides whether the
 * check runs.
 */
const checksItem = "itemProvider.canLoadObject(ofClass: PHLivePhoto.self)";
const isWanted = "options.mediaTypes.contains(.livePhotos)";
const restarts = "return super.onStartCommand(intent, flags, startId);";
const callManager = "react-native-incall-manager/ios/RNInCallManager/RNInCallManager.m";
/**
 * The line break and the eight spaces are part of the searched text, so they must match the
 * indentation in the package exactly.
 */
const restoresSession = "[self restoreOriginalAudioSetup];\n        [self stopBusytone];";
/**
 * Ends after the port list, in the middle of the Objective-C call, so that a replacement leaves
 * the call's other arguments as they are. Two patches use it, each with different text in front to
 * pick its own place.
 */
const isHeadphones = "[self checkAudioRoute:@[AVAudioSessionPortHeadphones]";
const isHeadphonesOrUsb = "[self checkAudioRoute:@[AVAudioSessionPortHeadphones, AVAudioSessionPortUSBAudio]";

/**
 * Each original has to occur in the untouched file, and each patched text must be absent from it,
 * because finding it counts as already patched. Entries for the same file build on each other: the
 * file is read again for each one.
 */
const patches = [
  {
    why: "Since iOS 27.1, checking a picked item for a live photo crashes the application. With this patch, items are checked only if live photos are requested. Fixed in 58.0.5.",
    file: "expo-image-picker/ios/MediaHandler.swift",
    original: `if ${checksItem} && ${isWanted} {`,
    patched: `if ${isWanted} && ${checksItem} {`,
  },
  {
    why: "Web pages inside the application get no access to the microphone, although the application has it.",
    file: "react-native-webview/android/src/main/java/com/reactnativecommunity/webview/RNCWebChromeClient.java",
    original: "androidPermission = Manifest.permission.RECORD_AUDIO;",
    patched: "androidPermission = null; // No page may hear.",
  },
  {
    why: "Web pages inside the application get no access to the camera, although the application has it.",
    file: "react-native-webview/android/src/main/java/com/reactnativecommunity/webview/RNCWebChromeClient.java",
    original: "androidPermission = Manifest.permission.CAMERA;",
    patched: "androidPermission = null; // No page may film.",
  },
  {
    why: "On Android, a USB headset counts as a wired headset.",
    file: "react-native-incall-manager/android/src/main/java/com/zxcpoiu/incallmanager/InCallManagerModule.java",
    original: "type == AudioDeviceInfo.TYPE_USB_DEVICE)",
    patched: "type == AudioDeviceInfo.TYPE_USB_DEVICE || type == AudioDeviceInfo.TYPE_USB_HEADSET)",
  },
  {
    why: "On iPhones, a USB headset counts as a wired headset.",
    file: callManager,
    original: `instead bluetooth/usb/hdmi\n    return ${isHeadphones}`,
    patched: `or to USB, not bluetooth/hdmi\n    return ${isHeadphonesOrUsb}`,
  },
  {
    why: "iPhones send the event for a plugged-in headset also for USB headsets.",
    file: callManager,
    original: `} else if (${isHeadphones}`,
    patched: `} else if (${isHeadphonesOrUsb}`,
  },
  {
    why: "At the end of call audio, the previous audio session is restored. The module's own route observer would react to this change and set call audio again, and the next call would ring at the earpiece. So the observer is stopped first.",
    file: callManager,
    original: `stop InCallManager");\n        ${restoresSession}`,
    patched: `stop InCallManager");\n        [self stopAudioSessionNotification];\n        ${restoresSession}`,
  },
  {
    why: "After a crash during a call, Android would restart the call's foreground service without the call.",
    file: "react-native-background-actions/android/src/main/java/com/asterinet/react/bgactions/RNBackgroundActionsTask.java",
    original: restarts,
    patched: `${restarts.replace("return ", "")}\n        return START_NOT_STICKY;`,
  },
];

/**
 * Found from the script's own location, not the working directory. The slash at the end stays, so
 * that file paths can be appended directly.
 */
const packages = fileURLToPath(new URL("../node_modules/", import.meta.url));

for (const { why, file, original, patched } of patches) {
  // Skips missing packages: `npm install --package-lock-only` runs this script, but installs nothing.
  if (!existsSync(packages + file.split("/")[0])) continue;
  const path = packages + file;
  // Throws if the package is installed but lacks this file, which ends the script with an error
  // before the later patches are tried.
  const code = readFileSync(path, "utf8");
  // Makes repeated runs harmless. The two webview patches both set the permission to null, so only
  // their differing Java comments keep the second from passing as done once the first is applied.
  if (code.includes(patched)) continue;
  if (code.includes(original)) {
    // Replaces the file instead of changing it: copies of this project may share the packages' files by hard links.
    writeFileSync(`${path}.new`, code.replace(original, patched));
    // The new file lies in the same folder, so the rename swaps it in as a whole. If writing
    // fails, the old file is still complete.
    renameSync(`${path}.new`, path);
  } else {
    console.error(`${file} no longer contains the code that scripts/mendPackages.mjs replaces.\n${why}`);
    // Sets the exit code without stopping, so that the remaining patches are still applied and one
    // run reports each text that is not found.
    process.exitCode = 1;
  }
}
