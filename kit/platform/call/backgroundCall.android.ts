import { AppState, PermissionsAndroid } from "react-native";
import BackgroundService from "react-native-background-actions";
import { colors } from "../../look/tokens";
import { wait, withinTime } from "../../sdk/timeLimit";
import type { CallNotice, KeepCallRunning } from "./backgroundCallTypes";

/** Milliseconds to wait for a service that is still starting when its call ends. */
const BEGIN_LIMIT = 5000;
/** Delay in milliseconds. Starting a service while the last one still closes would crash the application. */
const CLOSING_PAUSE = 1000;

/** The notification of the current call; null without a call. */
let notice: CallNotice | null = null;
let endCall = () => {};
let isServing = false;

/** Waits until the application is in the foreground. Resolves with false if the call ends before. */
async function comesIntoView(callEnded: Promise<void>): Promise<boolean> {
  if (AppState.currentState === "active") return true;
  let stopListening = () => {};
  const inView = new Promise<true>((resolve) => {
    const subscription = AppState.addEventListener("change", (state) => {
      if (state === "active") resolve(true);
    });
    stopListening = () => subscription.remove();
  });
  const isStillOn = await Promise.race([inView, callEnded.then(() => false)]);
  stopListening();
  return isStillOn;
}

/**
 * Android takes the microphone from an application in the background and stops its timers. A foreground service with
 * a running task prevents both. The service ends when the task resolves: stopping it before it has started would crash
 * the application.
 */
async function serve({ title, text }: CallNotice, callEnded: Promise<void>): Promise<void> {
  // Without this permission, starting the service crashes the application.
  if (!(await PermissionsAndroid.check("android.permission.RECORD_AUDIO"))) return callEnded;
  // Since Android 14, starting the service in the background crashes the application, too.
  if (!(await comesIntoView(callEnded))) return;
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
  await withinTime(taskEnded, BEGIN_LIMIT, () => undefined);
  await wait(CLOSING_PAUSE);
}

async function serveCalls(): Promise<void> {
  if (isServing) return;
  isServing = true;
  while (notice) {
    const callEnded = new Promise<void>((resolve) => {
      endCall = resolve;
    });
    // Without the service, a call continues only while the application is in the foreground.
    await serve(notice, callEnded).catch(() => callEnded);
  }
  isServing = false;
}

export const keepCallRunning: KeepCallRunning = (callNotice) => {
  const ownNotice = { ...callNotice };
  notice = ownNotice;
  void serveCalls();
  return () => {
    if (notice !== ownNotice) return;
    notice = null;
    endCall();
  };
};
