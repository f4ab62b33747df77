import { AppState, PermissionsAndroid } from "react-native";
import BackgroundService from "react-native-background-actions";
import { colors } from "../../look/tokens";
import { wait, withTimeout } from "../../sdk/timeout";
import type { CallNotification, KeepCallRunning } from "./backgroundCallTypes";

/**
 * The maximum time to wait until a foreground service has ended after its call, in milliseconds. The service may still
 * be starting when the call ends.
 */
const SERVICE_END_TIMEOUT_MS = 5000;
/**
 * Milliseconds between the foreground services of two calls. Starting a service while the previous one is still closing
 * would crash the application.
 */
const STOP_DELAY_MS = 1000;

/** The notification of the current call; null without a call. */
let currentNotification: CallNotification | null = null;
let endCall = () => {};
let isServiceActive = false;

/** Waits until the application is in the foreground. Resolves with false if the call ends first. */
async function waitForForeground(callEnded: Promise<void>): Promise<boolean> {
  if (AppState.currentState === "active") return true;
  let stopListening = () => {};
  const inForeground = new Promise<true>((resolve) => {
    const subscription = AppState.addEventListener("change", (state) => {
      if (state === "active") resolve(true);
    });
    stopListening = () => subscription.remove();
  });
  const isCallActive = await Promise.race([inForeground, callEnded.then(() => false)]);
  stopListening();
  return isCallActive;
}

/**
 * Android takes the microphone from an application in the background and stops its timers. A foreground service with
 * a running task prevents both. The service ends when the task resolves: stopping it before it has started would crash
 * the application.
 */
async function runService({ title, text }: CallNotification, callEnded: Promise<void>): Promise<void> {
  // Without this permission, starting the service crashes the application.
  if (!(await PermissionsAndroid.check("android.permission.RECORD_AUDIO"))) return callEnded;
  // Since Android 14, starting the service in the background crashes the application, too.
  if (!(await waitForForeground(callEnded))) return;
  let endTask = () => {};
  const taskEnded = new Promise<void>((resolve) => {
    endTask = resolve;
  });
  const task = () => callEnded.then(endTask);
  await BackgroundService.start(task, {
    taskName: "call",
    taskTitle: title,
    taskDesc: text,
    taskIcon: { name: "notification_icon", type: "drawable" },
    color: colors.accent,
    foregroundServiceType: ["microphone"],
  });
  await callEnded;
  await withTimeout(taskEnded, SERVICE_END_TIMEOUT_MS, () => undefined);
  await wait(STOP_DELAY_MS);
}

async function runServices(): Promise<void> {
  if (isServiceActive) return;
  isServiceActive = true;
  while (currentNotification) {
    const callEnded = new Promise<void>((resolve) => {
      endCall = resolve;
    });
    // Without the service, a call continues only while the application is in the foreground.
    await runService(currentNotification, callEnded).catch(() => callEnded);
  }
  isServiceActive = false;
}

export const keepCallRunning: KeepCallRunning = (notification) => {
  const ownNotification = { ...notification };
  currentNotification = ownNotification;
  void runServices();
  return () => {
    if (currentNotification !== ownNotification) return;
    currentNotification = null;
    endCall();
  };
};
