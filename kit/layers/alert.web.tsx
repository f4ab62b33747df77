import { useEffect, useRef } from "react";
import { Pressable, ScrollView, StyleSheet, Text, View } from "react-native";
import { useBackHandler } from "../hooks/useBackHandler";
import { useSnapshot } from "../hooks/useSnapshot";
import { SnapshotSource } from "../sdk/SnapshotSource";
import { AppearingLayer } from "./AppearingLayer";
import type { AlertApi, AlertButton, AlertHostProps, AlertStyles } from "./alertTypes";
import { firstPlace, nextMoment } from "./firstPlace";
import { OutOfReach } from "./OutOfReach";
import { Touchable } from "./Touchable";

interface OpenAlert {
  title: string;
  message: string | undefined;
  buttons: AlertButton[];
  cancelable: boolean;
  opened: number;
}

class AlertQueue extends SnapshotSource<{ alerts: readonly OpenAlert[] }> {
  constructor() {
    super({ alerts: [] });
  }

  add(alert: OpenAlert) {
    this.change({ alerts: [...this.snapshot.alerts, alert] });
  }

  /** Answers whether the alert was still there. */
  remove(alert: OpenAlert) {
    const { alerts } = this.snapshot;
    this.change({ alerts: alerts.filter((open) => open !== alert) });
    return alerts.includes(alert);
  }
}

const queue = new AlertQueue();

/** Browsers have no dialog that fits an application: alerts queue up and show one after the other. */
export const Alert: AlertApi = {
  alert: (title, message, buttons = [], { cancelable = true } = {}) =>
    queue.add({
      title,
      message,
      buttons: buttons.length > 0 ? buttons : [{ text: "OK" }],
      cancelable,
      opened: nextMoment(),
    }),
};

export function AlertHost({ styles, children }: AlertHostProps) {
  const alerts = useSnapshot(queue, (snapshot) => snapshot.alerts);
  const since = useSnapshot(firstPlace, (place) => place.since);
  const alert = alerts.find(({ opened }) => opened > since);
  return (
    <>
      <OutOfReach style={{ flex: 1 }} when={Boolean(alert)}>
        {children}
      </OutOfReach>
      <AppearingLayer backdropStyle={styles.backdrop} showing={alert?.opened}>
        {alert ? <AlertDialog key={alert.opened} alert={alert} styles={styles} /> : null}
      </AppearingLayer>
    </>
  );
}

/** On a screen that is too low for all of it, the text scrolls above the buttons. */
const fitting = { flexGrow: 0, flexShrink: 1 };

function AlertDialog({ alert, styles }: { alert: OpenAlert; styles: AlertStyles }) {
  const close = (button?: AlertButton) => {
    // A second press in the same moment finds the alert gone.
    if (queue.remove(alert)) button?.onPress?.();
  };
  const leave = () => {
    if (alert.cancelable) close();
  };

  const preferred = alert.buttons.findIndex(({ isPreferred }) => isPreferred);
  const main = preferred < 0 ? alert.buttons.length - 1 : preferred;

  // Enter answers the alert, not the button that opened it.
  const buttons = useRef<View>(null);
  useEffect(() => {
    const row = buttons.current as unknown as HTMLElement | null;
    (row?.children[main] as HTMLElement | undefined)?.focus();
  }, [main]);

  useBackHandler(() => {
    leave();
    return true;
  });

  return (
    <View style={styles.layer} role="alertdialog" aria-modal aria-label={alert.title}>
      <Pressable style={StyleSheet.absoluteFill} aria-hidden tabIndex={-1} onPress={leave} />
      <View style={[styles.dialog, fitting]}>
        <ScrollView style={fitting}>
          <Text style={styles.title}>{alert.title}</Text>
          {alert.message ? <Text style={styles.message}>{alert.message}</Text> : null}
        </ScrollView>
        <View ref={buttons} style={styles.buttons}>
          {alert.buttons.map((button, index) => {
            const isMain = index === main;
            return (
              <Touchable
                key={index}
                style={[styles.button, isMain && styles.mainButton]}
                onPress={() => close(button)}
              >
                <Text style={[styles.buttonText, isMain && styles.mainButtonText]}>{button.text}</Text>
              </Touchable>
            );
          })}
        </View>
      </View>
    </View>
  );
}
