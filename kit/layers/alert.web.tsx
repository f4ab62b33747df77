import { createContext, useContext, useEffect, useRef } from "react";
import { ScrollView, Text, View } from "react-native";
import { DOUBLE_PRESS_MS } from "../platform/input/pressFilterTypes";
import type { AlertApi, AlertButton, AlertHostProps, AlertStyles } from "./alertTypes";
import { LayerHost } from "./LayerHost";
import { LayerStack } from "./LayerStack";
import { OutsidePressArea } from "./OutsidePressArea";
import { useIsShown } from "./stackingOrder";
import { Touchable } from "./Touchable";
import { useSafeAreaPadding } from "./useSafeAreaPadding";

const alerts = new LayerStack();

/** Shows alerts as layers of the application, because browsers have no suitable dialog. */
export const Alert: AlertApi = {
  alert: (title, message, buttons = [], { cancelable = true } = {}) =>
    alerts.open((close) => {
      const alert = { title, message, buttons: buttons.length > 0 ? buttons : [{ text: "OK" }] };
      return <AlertDialog {...alert} close={close} onDismissed={cancelable ? close : () => {}} />;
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
const shrinkable = { flexGrow: 0, flexShrink: 1 };

interface Props {
  title: string;
  message: string | undefined;
  buttons: AlertButton[];
  /** Returns whether the alert was still open. */
  close: () => boolean;
  /** Runs after a press outside the dialog or on the back button. */
  onDismissed: () => void;
}

function AlertDialog({ title, message, buttons, close, onDismissed }: Props) {
  const styles = useContext(StylesContext);
  const safeAreaPadding = useSafeAreaPadding(30);
  const isShown = useIsShown();
  const preferredIndex = buttons.findIndex(({ isPreferred }) => isPreferred);
  const mainIndex = preferredIndex < 0 ? buttons.length - 1 : preferredIndex;

  // Focuses the main button, so that Enter presses it. The delay prevents a double press on the element that opened
  // the alert from confirming it.
  const buttonRow = useRef<View>(null);
  useEffect(() => {
    if (!isShown) return;
    const element = buttonRow.current as unknown as HTMLElement | null;
    const timer = setTimeout(
      () => (element?.children[mainIndex] as HTMLElement | undefined)?.focus(),
      DOUBLE_PRESS_MS,
    );
    return () => clearTimeout(timer);
  }, [isShown, mainIndex]);

  return (
    <View style={[styles?.layer, safeAreaPadding]} role="alertdialog" aria-modal aria-label={title}>
      <OutsidePressArea onPressed={onDismissed} />
      <View style={[styles?.dialog, shrinkable]}>
        <ScrollView style={shrinkable}>
          <Text style={styles?.title}>{title}</Text>
          {message ? <Text style={styles?.message}>{message}</Text> : null}
        </ScrollView>
        <View ref={buttonRow} style={styles?.buttons}>
          {buttons.map((button, index) => {
            const isMain = index === mainIndex;
            return (
              <Touchable
                key={index}
                style={[styles?.button, isMain && styles?.mainButton]}
                onPress={() => {
                  // `close` returns false for the second press of a double press, which is ignored.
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
