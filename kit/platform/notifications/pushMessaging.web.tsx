/*
 * Simulates a push service inside the page: an event from the stream becomes the visible
 * notification, the host draws it, and a press moves it to the opened one for the application to
 * collect. Module variables hold this state, so it outlives any mounted host. The address passed
 * to requestPermission is read when getToken first opens the stream, so that order of calls
 * matters.
 */
import { useEffect, useSyncExternalStore } from "react";
import { Text } from "react-native";
import { Touchable } from "../../layers/Touchable";
import { device } from "../device/device";
import type { NotificationStyles, PushMessaging } from "./pushMessagingTypes";

interface PushNotification {
  title: string;
  body: string;
  data: unknown;
}

const SHOWN_MS = 10_000;

let visibleNotification: PushNotification | null = null;
let openedNotification: PushNotification | null = null;
let isListening = false;
let eventsUrl = "";
const hostListeners = new Set<() => void>();
const openedListeners = new Set<() => void>();

function show(notification: PushNotification | null) {
  visibleNotification = notification;
  // Each mounted host has subscribed here; without this call, React would not notice that the
  // module variable has changed.
  for (const listener of hostListeners) listener();
}

function listen(id: string) {
  // Later calls keep the first connection, even if the id or the address has changed since.
  if (isListening) return;
  isListening = true;
  const events = new EventSource(`${eventsUrl}?device=${encodeURIComponent(id)}`);
  events.addEventListener("notice", ({ data }) => show(JSON.parse(data)));
}

/** Simulates push notifications in browsers, with events from the local servers. */
export const pushMessaging: PushMessaging = {
  async requestPermission(url) {
    eventsUrl = url;
    if (!eventsUrl) throw new Error("Browsers have no push notifications without the local servers");
  },

  async getToken() {
    const id = (await device.getId()) ?? "";
    listen(id);
    return id;
  },

  takeOpenedNotification() {
    const data = openedNotification?.data;
    openedNotification = null;
    if (!data) return null;
    // Callers get text in either case: an object such as { id: 5 } becomes '{"id":5}', and a
    // string is passed on unchanged.
    return typeof data === "string" ? data : JSON.stringify(data);
  },

  onNotificationOpened(listener) {
    openedListeners.add(listener);
    return () => {
      openedListeners.delete(listener);
    };
  },
};

export function NotificationHost({ styles }: { styles: NotificationStyles }) {
  const notification = useSyncExternalStore(
    (onChange) => {
      hostListeners.add(onChange);
      return () => {
        hostListeners.delete(onChange);
      };
    },
    () => visibleNotification,
  );
  useEffect(() => {
    if (!notification) return;
    const timer = setTimeout(() => show(null), SHOWN_MS);
    // Runs when another notification replaces this one, so that the old timer cannot hide the new
    // card early.
    return () => clearTimeout(timer);
  }, [notification]);

  if (!notification) return null;

  const onPress = () => {
    // The order matters: a listener that calls takeOpenedNotification must already find the data
    // here.
    openedNotification = notification;
    show(null);
    for (const listener of openedListeners) listener();
  };

  return (
    <Touchable style={styles.notice} onPress={onPress}>
      <Text style={styles.title}>{notification.title}</Text>
      <Text style={styles.body}>{notification.body}</Text>
    </Touchable>
  );
}
