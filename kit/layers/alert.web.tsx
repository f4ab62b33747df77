import { useEffect, useRef, useSyncExternalStore } from "react";
import { type GestureResponderEvent, Pressable, StyleSheet, Text, View } from "react-native";
import { useBackHandler } from "../hooks/useBackHandler";
import { AppearingLayer } from "./AppearingLayer";
import type { AlertApi, AlertButton, AlertStyles } from "./alertTypes";
import { Touchable } from "./Touchable";

interface OpenAlert {
  title: string;
  message: string | undefined;
  buttons: AlertButton[];
  cancelable: boolean;
}

let alerts: readonly OpenAlert[] = [];
const listeners = new Set<() => void>();

const setAlerts = (next: readonly OpenAlert[]) => {
  alerts = next;
  for (const listener of listeners) listener();
};

const subscribe = (listener: () => void) => {
  listeners.add(listener);
  return () => {
    listeners.delete(listener);
  };
};

/** Browsers have no dialog that fits an application: alerts queue up and show one after the other. */
export const Alert: AlertApi = {
  alert: (title, message, buttons = [], { cancelable = true } = {}) =>
    setAlerts([
      ...alerts,
      { title, message, buttons: buttons.length > 0 ? buttons : [{ text: "OK" }], cancelable },
    ]),
};

export function AlertHost({ styles }: { styles: AlertStyles }) {
  const [alert] = useSyncExternalStore(subscribe, () => alerts);
  return (
    <AppearingLayer backdropStyle={styles.backdrop} showing={alert}>
      {alert ? <AlertDialog alert={alert} styles={styles} /> : null}
    </AppearingLayer>
  );
}

function AlertDialog({ alert, styles }: { alert: OpenAlert; styles: AlertStyles }) {
  const close = (button?: AlertButton) => {
    // A second press in the same moment finds the alert gone.
    if (!alerts.includes(alert)) return;
    setAlerts(alerts.filter((open) => open !== alert));
    button?.onPress?.();
  };

  const preferred = alert.buttons.findIndex(({ isPreferred }) => isPreferred);
  const main = preferred < 0 ? alert.buttons.length - 1 : preferred;

  // Enter answers the alert, not the button that opened it.
  const buttons = useRef<View>(null);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the next alert takes the place of this one
  useEffect(() => {
    const row = buttons.current as unknown as HTMLElement | null;
    (row?.children[main] as HTMLElement | undefined)?.focus();
  }, [alert]);

  useBackHandler(() => {
    if (alert.cancelable) close();
    return true;
  });

  const onPressed = ({ nativeEvent }: GestureResponderEvent, button?: AlertButton) => {
    // The second click of a double click was meant for what opened the alert.
    const isRepeated = (nativeEvent as unknown as MouseEvent).detail > 1;
    if (!isRepeated && (button || alert.cancelable)) close(button);
  };

  return (
    <View style={styles.layer} role="alertdialog" aria-modal aria-label={alert.title}>
      <Pressable style={StyleSheet.absoluteFill} aria-hidden onPress={(event) => onPressed(event)} />
      <View style={styles.dialog}>
        <Text style={styles.title}>{alert.title}</Text>
        {alert.message ? <Text style={styles.message}>{alert.message}</Text> : null}
        <View ref={buttons} style={styles.buttons}>
          {alert.buttons.map((button, index) => {
            const isMain = index === main;
            return (
              <Touchable
                key={index}
                style={[styles.button, isMain && styles.mainButton]}
                onPress={(event) => onPressed(event, button)}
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
