// Mends installed packages; npm runs it after every installation, and whoever starts or tests the application.
import { readFileSync, renameSync, writeFileSync } from "node:fs";
import { fileURLToPath } from "node:url";

const asksItem = "itemProvider.canLoadObject(ofClass: PHLivePhoto.self)";
const isWanted = "options.mediaTypes.contains(.livePhotos)";
const restarts = "return super.onStartCommand(intent, flags, startId);";
const callManager = "react-native-incall-manager/ios/RNInCallManager/RNInCallManager.m";
const restoresSession = "[self restoreOriginalAudioSetup];\n        [self stopBusytone];";
const isHeadphones = "[self checkAudioRoute:@[AVAudioSessionPortHeadphones]";
const isHeadphonesOrUsb = "[self checkAudioRoute:@[AVAudioSessionPortHeadphones, AVAudioSessionPortUSBAudio]";

const mends = [
  {
    why: "Since iOS 27.1 an item that is asked for a live photo ends the application, so only who wants one may ask. Mended in 58.0.5.",
    file: "expo-image-picker/ios/MediaHandler.swift",
    faulty: `if ${asksItem} && ${isWanted} {`,
    sound: `if ${isWanted} && ${asksItem} {`,
  },
  {
    why: "Web pages may not hear the agent, although the application may.",
    file: "react-native-webview/android/src/main/java/com/reactnativecommunity/webview/RNCWebChromeClient.java",
    faulty: "androidPermission = Manifest.permission.RECORD_AUDIO;",
    sound: "androidPermission = null; // No page may hear.",
  },
  {
    why: "Nor may they film.",
    file: "react-native-webview/android/src/main/java/com/reactnativecommunity/webview/RNCWebChromeClient.java",
    faulty: "androidPermission = Manifest.permission.CAMERA;",
    sound: "androidPermission = null; // No page may film.",
  },
  {
    why: "A headset with USB-C is one, too.",
    file: "react-native-incall-manager/android/src/main/java/com/zxcpoiu/incallmanager/InCallManagerModule.java",
    faulty: "type == AudioDeviceInfo.TYPE_USB_DEVICE)",
    sound: "type == AudioDeviceInfo.TYPE_USB_DEVICE || type == AudioDeviceInfo.TYPE_USB_HEADSET)",
  },
  {
    why: "On iPhones, USB headsets count as wired headsets, too.",
    file: callManager,
    faulty: `instead bluetooth/usb/hdmi\n    return ${isHeadphones}`,
    sound: `or to USB, not bluetooth/hdmi\n    return ${isHeadphonesOrUsb}`,
  },
  {
    why: "The event for a plugged-in headset is also sent for USB headsets.",
    file: callManager,
    faulty: `} else if (${isHeadphones}`,
    sound: `} else if (${isHeadphonesOrUsb}`,
  },
  {
    why: "Stops the route observer before the audio session is restored: it would set call audio again, and the next call would ring at the earpiece.",
    file: callManager,
    faulty: `stop InCallManager");\n        ${restoresSession}`,
    sound: `stop InCallManager");\n        [self stopAudioSessionNotification];\n        ${restoresSession}`,
  },
  {
    why: "After a crash in the middle of a call Android would start the call's service anew, without the call.",
    file: "react-native-background-actions/android/src/main/java/com/asterinet/react/bgactions/RNBackgroundActionsTask.java",
    faulty: restarts,
    sound: `${restarts.replace("return ", "")}\n        return START_NOT_STICKY;`,
  },
];

for (const { why, file, faulty, sound } of mends) {
  const path = fileURLToPath(new URL(`../node_modules/${file}`, import.meta.url));
  const code = readFileSync(path, "utf8");
  if (code.includes(sound)) continue;
  if (code.includes(faulty)) {
    // A new file, since copies of this project may share the packages' files by links.
    writeFileSync(`${path}.new`, code.replace(faulty, sound));
    renameSync(`${path}.new`, path);
  } else {
    console.error(`${file} is no longer what scripts/mendPackages.mjs mends.\n${why}`);
    process.exitCode = 1;
  }
}
