import { AppState, PermissionsAndroid } from "react-native";
import BackgroundService from "react-native-background-actions";
import { colors } from "../../look/tokens";
import { wait, withinTime } from "../../sdk/timeLimit";
import type { CallNotice, KeepCallRunning } from "./backgroundCallTypes";

/** Milliseconds that a service gets to begin. */
const BEGIN_LIMIT = 5000;
/** A service that is still closing would take the next one with it, and the application. */
const CLOSING_PAUSE = 1000;

/** Of the call that is on. */
let notice: CallNotice | null = null;
let endCall = () => {};
let isServing = false;

/** Answers whether the call is still on once the application is in view. */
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
 * Android takes the microphone from an application behind others and stops its timers. A foreground service with
 * a task under way keeps both. It ends with its task: told to stop before it has begun, it would crash.
 */
async function serve({ title, text }: CallNotice, callEnded: Promise<void>): Promise<void> {
  // Without the microphone the service would end the application.
  if (!(await PermissionsAndroid.check("android.permission.RECORD_AUDIO"))) return callEnded;
  // So would a service that starts behind other applications, since Android 14.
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
    // A call without the service goes on while the application is in view.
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
