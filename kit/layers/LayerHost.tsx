import type { ReactNode } from "react";
import { type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";
import { useSnapshot } from "../hooks/useSnapshot";
import { shieldedProps } from "../platform/input/pressShield";
import "../platform/input/spaceKey";
import { AppearingLayer } from "./AppearingLayer";
import { ErrorBoundary } from "./ErrorBoundary";
import type { LayerPlane, LayerStack } from "./LayerStack";
import { OutOfReach } from "./OutOfReach";
import { openCalls, PlaneContext, stepsAside } from "./places";

interface Props {
  stack: LayerStack;
  /** The planes of the stack's layers, from the bottom up. */
  planes: readonly LayerPlane[];
  backdropStyle: StyleProp<ViewStyle>;
  /** Sets the colours of the device's status bar while a layer is visible. */
  statusBar?: ReactNode;
  /** Rendered instead of a layer that failed to render. `close` closes that layer. */
  drawBroken?: (close: () => void) => ReactNode;
  /** The content below the layers. */
  children?: ReactNode;
}

/** Renders the layers of a stack on top of its children, which are inert while a layer is visible. */
export function LayerHost({ stack, planes, backdropStyle, statusBar, drawBroken, children }: Props) {
  const layers = useSnapshot(stack, (snapshot) => snapshot.layers);
  const calls = useSnapshot(openCalls, (snapshot) => snapshot);
  const shown = planes.map((plane) =>
    layers.findLast((layer) => layer.plane === plane && !stepsAside(layer, calls)),
  );
  const top = shown.findLast(Boolean);

  return (
    <View style={{ flex: 1 }} {...shieldedProps}>
      <OutOfReach style={{ flex: 1 }} when={Boolean(top)}>
        {children}
      </OutOfReach>
      {planes.map((plane, position) => (
        <AppearingLayer
          key={plane}
          backdropStyle={backdropStyle}
          showing={shown[position]?.key}
          isCovered={Boolean(shown[position]) && shown[position] !== top}
        >
          {shown[position] ? statusBar : null}
          {layers
            .filter((layer) => layer.plane === plane)
            .map((layer) => {
              const isShown = layer === shown[position];
              return (
                <PlaneContext key={layer.key} value={{ plane, isShown }}>
                  <View style={[StyleSheet.absoluteFill, !isShown && { display: "none" }]}>
                    <ErrorBoundary fallback={() => drawBroken?.(() => stack.clearContent(layer.owner))}>
                      {layer.content}
                    </ErrorBoundary>
                  </View>
                </PlaneContext>
              );
            })}
        </AppearingLayer>
      ))}
    </View>
  );
}
