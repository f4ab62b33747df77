// Patches faults in installed packages. npm runs this after every installation, and so do `npm start` and `npm test`.
import { existsSync, readFileSync, renameSync, writeFileSync } from "node:fs";
import { fileURLToPath } from "node:url";

const checksItem = "itemProvider.canLoadObject(ofClass: PHLivePhoto.self)";
const isWanted = "options.mediaTypes.contains(.livePhotos)";
const restarts = "return super.onStartCommand(intent, flags, startId);";
const callManager = "react-native-incall-manager/ios/RNInCallManager/RNInCallManager.m";
const restoresSession = "[self restoreOriginalAudioSetup];\n        [self stopBusytone];";
const isHeadphones = "[self checkAudioRoute:@[AVAudioSessionPortHeadphones]";
const isHeadphonesOrUsb = "[self checkAudioRoute:@[AVAudioSessionPortHeadphones, AVAudioSessionPortUSBAudio]";

const patches = [
  {
    why: "Since iOS 27.1, checking a picked item for a live photo crashes the application. Checks it only if live photos are requested. Fixed in 58.0.5.",
    file: "expo-image-picker/ios/MediaHandler.swift",
    original: `if ${checksItem} && ${isWanted} {`,
    patched: `if ${isWanted} && ${checksItem} {`,
  },
  {
    why: "Web pages get no access to the microphone, although the application has it.",
    file: "react-native-webview/android/src/main/java/com/reactnativecommunity/webview/RNCWebChromeClient.java",
    original: "androidPermission = Manifest.permission.RECORD_AUDIO;",
    patched: "androidPermission = null; // No page may hear.",
  },
  {
    why: "Web pages get no access to the camera, either.",
    file: "react-native-webview/android/src/main/java/com/reactnativecommunity/webview/RNCWebChromeClient.java",
    original: "androidPermission = Manifest.permission.CAMERA;",
    patched: "androidPermission = null; // No page may film.",
  },
  {
    why: "On Android, USB headsets count as wired headsets, too.",
    file: "react-native-incall-manager/android/src/main/java/com/zxcpoiu/incallmanager/InCallManagerModule.java",
    original: "type == AudioDeviceInfo.TYPE_USB_DEVICE)",
    patched: "type == AudioDeviceInfo.TYPE_USB_DEVICE || type == AudioDeviceInfo.TYPE_USB_HEADSET)",
  },
  {
    why: "On iPhones, USB headsets count as wired headsets, too.",
    file: callManager,
    original: `instead bluetooth/usb/hdmi\n    return ${isHeadphones}`,
    patched: `or to USB, not bluetooth/hdmi\n    return ${isHeadphonesOrUsb}`,
  },
  {
    why: "The event for a plugged-in headset is also sent for USB headsets.",
    file: callManager,
    original: `} else if (${isHeadphones}`,
    patched: `} else if (${isHeadphonesOrUsb}`,
  },
  {
    why: "Stops the route observer before the audio session is restored: it would set call audio again, and the next call would ring at the earpiece.",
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

const packages = fileURLToPath(new URL("../node_modules/", import.meta.url));

for (const { why, file, original, patched } of patches) {
  // `npm install --package-lock-only` runs this script, too, without installing anything.
  if (!existsSync(packages + file.split("/")[0])) continue;
  const path = packages + file;
  const code = readFileSync(path, "utf8");
  if (code.includes(patched)) continue;
  if (code.includes(original)) {
    // Writes a new file, because copies of this project may share the packages' files by hard links.
    writeFileSync(`${path}.new`, code.replace(original, patched));
    renameSync(`${path}.new`, path);
  } else {
    console.error(`${file} no longer contains the code that scripts/mendPackages.mjs replaces.\n${why}`);
    process.exitCode = 1;
  }
}
