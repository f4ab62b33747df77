/*
 * Turns server-sent events into a card on the page and hands the data of a pressed card to the
 * application. The state is in module variables, which the messaging object and the mounted host
 * share. requestPermission has to run before getToken, because getToken opens the event stream
 * with the address stored by then.
 */
import { useEffect, useSyncExternalStore } from "react";
import { Text } from "react-native";
import { Touchable } from "../../layers/Touchable";
import { device } from "../device/device";
import type { NoticeStyles, PushMessaging } from "./pushMessagingTypes";

interface Notice {
  title: string;
  body: string;
  data: unknown;
}

const timeShown = 10_000;

let shown: Notice | null = null;
let opened: Notice | null = null;
let isListening = false;
let eventsUrl = "";
const hosts = new Set<() => void>();
const openedListeners = new Set<() => void>();

function show(notice: Notice | null) {
  shown = notice;
  for (const redraw of hosts) redraw();
}

function listen(id: string) {
  // The stream is opened once per page, so repeated getToken calls do not add further connections.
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

  takeOpenedNotice() {
    const data = opened?.data;
    // Cleared on reading, so a second call returns null.
    opened = null;
    if (!data) return null;
    return typeof data === "string" ? data : JSON.stringify(data);
  },

  onNoticeOpened(listener) {
    openedListeners.add(listener);
    return () => {
      openedListeners.delete(listener);
    };
  },
};

export function NoticeHost({ styles }: { styles: NoticeStyles }) {
  const notice = useSyncExternalStore(
    (redraw) => {
      hosts.add(redraw);
      return () => {
        hosts.delete(redraw);
      };
    },
    () => shown,
  );
  useEffect(() => {
    if (!notice) return;
    // A new notice restarts the timer: if it arrives after nine seconds of the previous one, it
    // still gets its full ten.
    const timer = setTimeout(() => show(null), timeShown);
    return () => clearTimeout(timer);
  }, [notice]);

  if (!notice) return null;

  const onPress = () => {
    // Set before the listeners run, because they may call takeOpenedNotice at once.
    opened = notice;
    show(null);
    for (const tell of openedListeners) tell();
  };

  return (
    <Touchable style={styles.notice} onPress={onPress}>
      <Text style={styles.title}>{notice.title}</Text>
      <Text style={styles.body}>{notice.body}</Text>
    </Touchable>
  );
}
