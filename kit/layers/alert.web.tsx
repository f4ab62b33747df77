import { createContext, useContext, useEffect, useRef } from "react";
import { ScrollView, Text, View } from "react-native";
import { doublePress } from "../platform/input/pressShieldTypes";
import type { AlertApi, AlertButton, AlertHostProps, AlertStyles } from "./alertTypes";
import { LayerHost } from "./LayerHost";
import { LayerStack } from "./LayerStack";
import { Outside } from "./Outside";
import { useShown } from "./places";
import { Touchable } from "./Touchable";
import { useBarPadding } from "./useBarPadding";

const alerts = new LayerStack();

/** Shows alerts as layers of the application, because browsers have no suitable dialog. */
export const Alert: AlertApi = {
  alert: (title, message, buttons = [], { cancelable = true } = {}) =>
    alerts.open((close) => {
      const alert = { title, message, buttons: buttons.length > 0 ? buttons : [{ text: "OK" }] };
      return <AlertDialog {...alert} close={close} onLeave={cancelable ? close : () => {}} />;
    }, "alert"),
};

const StylesContext = createContext<AlertStyles | null>(null);

export const AlertHost = ({ styles, children }: AlertHostProps) => (
  <StylesContext value={styles}>
    <LayerHost stack={alerts} planes={["alert"]} backdropStyle={styles.backdrop}>
      {children}
    </LayerHost>
  </StylesContext>
);

/** On small screens the text scrolls and the buttons stay visible. */
const fitting = { flexGrow: 0, flexShrink: 1 };

interface Props {
  title: string;
  message: string | undefined;
  buttons: AlertButton[];
  /** Returns whether the alert was still open. */
  close: () => boolean;
  /** Called after a press outside the dialog or on the back button. */
  onLeave: () => void;
}

function AlertDialog({ title, message, buttons, close, onLeave }: Props) {
  const styles = useContext(StylesContext);
  const barPadding = useBarPadding(30);
  const isShown = useShown();
  const preferred = buttons.findIndex(({ isPreferred }) => isPreferred);
  const main = preferred < 0 ? buttons.length - 1 : preferred;

  // Focuses the main button, so that Enter presses it. The delay prevents a double press on the element that opened
  // the alert from confirming it.
  const row = useRef<View>(null);
  useEffect(() => {
    if (!isShown) return;
    const element = row.current as unknown as HTMLElement | null;
    const timer = setTimeout(
      () => (element?.children[main] as HTMLElement | undefined)?.focus(),
      doublePress,
    );
    return () => clearTimeout(timer);
  }, [isShown, main]);

  return (
    <View style={[styles?.layer, barPadding]} role="alertdialog" aria-modal aria-label={title}>
      <Outside onPressed={onLeave} />
      <View style={[styles?.dialog, fitting]}>
        <ScrollView style={fitting}>
          <Text style={styles?.title}>{title}</Text>
          {message ? <Text style={styles?.message}>{message}</Text> : null}
        </ScrollView>
        <View ref={row} style={styles?.buttons}>
          {buttons.map((button, index) => {
            const isMain = index === main;
            return (
              <Touchable
                key={index}
                style={[styles?.button, isMain && styles?.mainButton]}
                onPress={() => {
                  // Ignores the second press of a double press.
                  if (close()) button.onPress?.();
                }}
              >
                <Text style={[styles?.buttonText, isMain && styles?.mainButtonText]}>{button.text}</Text>
              </Touchable>
            );
          })}
        </View>
      </View>
    </View>
  );
}
