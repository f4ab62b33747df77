/*
 * Receives notices over an event stream and draws the latest one as a banner. The stream starts
 * with the first getToken. show keeps the notice in module state and redraws the mounted hosts; a
 * press moves it to opened and tells the listeners, who fetch it with takeOpenedNotice.
 */
import { useEffect, useSyncExternalStore } from "react";
import { StyleSheet, Text } from "react-native";
import { Touchable } from "../common/Touchable";
import { settings } from "../settings";
import { card, colors, type } from "../themes/classic/tokens";
import { device } from "./device";
import type { PushMessaging } from "./pushMessagingTypes";

interface Notice {
  title: string;
  body: string;
  data: unknown;
}

const timeShown = 10_000;

/**
 * Replaced as a whole and not changed in place, because useSyncExternalStore notices a change by
 * identity.
 */
let shown: Notice | null = null;
let opened: Notice | null = null;
let isListening = false;
const hosts = new Set<() => void>();
const openedListeners = new Set<() => void>();

function show(notice: Notice | null) {
  shown = notice;
  for (const redraw of hosts) redraw();
}

function listen(id: string) {
  // One stream serves the page, so later calls change nothing, even with another id.
  if (isListening) return;
  isListening = true;
  const events = new EventSource(`${settings.eventsUrl}?device=${encodeURIComponent(id)}`);
  events.addEventListener("notice", ({ data }) => show(JSON.parse(data)));
}

/** Browsers take notices from the local servers only, to try out what a phone does with them. */
export const pushMessaging: PushMessaging = {
  async requestPermission() {
    if (!settings.eventsUrl) throw new Error("There are no notices in browsers");
  },

  async getToken() {
    const id = (await device.getId()) ?? "";
    listen(id);
    return id;
  },

  takeOpenedNotice() {
    const data = opened?.data;
    // Cleared on reading, so a notice is handed out once and a second call gets null.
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

export function NoticeHost() {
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
    // The cleanup stops the old timer when a new notice comes. Otherwise a notice arriving after 8
    // of the 10 seconds would vanish 2 seconds later.
    const timer = setTimeout(() => show(null), timeShown);
    return () => clearTimeout(timer);
  }, [notice]);

  if (!notice) return null;

  const onPress = () => {
    // Must be set before the listeners are told, as they may read it at once.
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

const styles = StyleSheet.create({
  notice: {
    ...card,
    position: "absolute",
    top: 8,
    left: 16,
    right: 16,
    zIndex: 200,
    paddingHorizontal: 16,
    paddingVertical: 12,
  },
  title: { ...type.secondaryBold, color: colors.text },
  body: { ...type.secondary, color: colors.text2 },
});
