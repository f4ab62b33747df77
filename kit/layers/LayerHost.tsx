import type { ReactNode } from "react";
import { type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";
import { ShownContext } from "../hooks/useShown";
import { useSnapshot } from "../hooks/useSnapshot";
import { shieldedProps } from "../platform/input/pressShield";
import "../platform/input/spaceKey";
import { AppearingLayer } from "./AppearingLayer";
import { ErrorBoundary } from "./ErrorBoundary";
import { firstPlace } from "./firstPlace";
import type { LayerRank, LayerStack } from "./LayerStack";
import { OutOfReach } from "./OutOfReach";

interface Props {
  stack: LayerStack;
  backdropStyle: StyleProp<ViewStyle>;
  /** How the device's status bar looks above a layer. */
  statusBar: ReactNode;
  /** Stands for a layer that could not be drawn, and closes it. */
  drawBroken: (close: () => void) => ReactNode;
  /** The application's screens. */
  children?: ReactNode;
}

/** Draws the layers above the screens, which are out of reach as long as one shows. */
export function LayerHost({ stack, backdropStyle, statusBar, drawBroken, children }: Props) {
  const layers = useSnapshot(stack, (snapshot) => snapshot.layers);
  const since = useSnapshot(firstPlace, (place) => place.since);
  // Nobody has asked for a form: one that comes during a call waits, too.
  const form = since ? undefined : layers.findLast(({ rank }) => rank === "form");
  const sheet = layers.findLast(({ rank, opened }) => rank === "sheet" && opened > since);

  const draw = (rank: LayerRank, shown = rank === "form" ? form : sheet) => (
    <AppearingLayer
      backdropStyle={backdropStyle}
      showing={shown?.opened}
      isCovered={rank === "form" && Boolean(sheet)}
    >
      {shown ? statusBar : null}
      {layers
        .filter((layer) => layer.rank === rank)
        .map((layer) => (
          <ShownContext key={layer.opened} value={layer === shown}>
            <View style={[StyleSheet.absoluteFill, layer !== shown && { display: "none" }]}>
              <ErrorBoundary fallback={() => drawBroken(() => stack.clearContent(layer.owner))}>
                {layer.content}
              </ErrorBoundary>
            </View>
          </ShownContext>
        ))}
    </AppearingLayer>
  );

  return (
    <View style={{ flex: 1 }} {...shieldedProps}>
      <OutOfReach style={{ flex: 1 }} when={Boolean(form ?? sheet)}>
        {children}
      </OutOfReach>
      {draw("form")}
      {draw("sheet")}
    </View>
  );
}
