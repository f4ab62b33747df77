import type { ReactNode } from "react";
import { type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";
import { useSnapshot } from "../hooks/useSnapshot";
import { pressFilterProps } from "../platform/input/pressFilter";
import "../platform/input/spaceKey";
import { AnimatedLayer } from "./AnimatedLayer";
import { ErrorBoundary } from "./ErrorBoundary";
import { Inert } from "./Inert";
import type { LayerPlane, LayerStack } from "./LayerStack";
import { isHiddenByCall, openCalls, PlaneContext } from "./stackingOrder";

interface Props {
  stack: LayerStack;
  /** The planes that the layers of the stack can be in, from the bottom up. */
  planes: readonly LayerPlane[];
  backdropStyle: StyleProp<ViewStyle>;
  /** Sets the colours of the device's status bar while a layer is visible. */
  statusBar?: ReactNode;
  /** Rendered instead of a layer that failed to render. `close` closes that layer. */
  renderFallback?: (close: () => void) => ReactNode;
  /** The content below the layers. */
  children?: ReactNode;
}

/** Renders the layers of a stack on top of its children, which are inert while a layer is visible. */
export function LayerHost({ stack, planes, backdropStyle, statusBar, renderFallback, children }: Props) {
  const layers = useSnapshot(stack, (snapshot) => snapshot.layers);
  const calls = useSnapshot(openCalls, (snapshot) => snapshot);
  const visibleLayers = planes.map((plane) =>
    layers.findLast((layer) => layer.plane === plane && !isHiddenByCall(layer, calls)),
  );
  const topLayer = visibleLayers.findLast(Boolean);

  return (
    <View style={{ flex: 1 }} {...pressFilterProps}>
      <Inert style={{ flex: 1 }} when={Boolean(topLayer)}>
        {children}
      </Inert>
      {planes.map((plane, position) => (
        <AnimatedLayer
          key={plane}
          backdropStyle={backdropStyle}
          contentKey={visibleLayers[position]?.key}
          isCovered={Boolean(visibleLayers[position]) && visibleLayers[position] !== topLayer}
        >
          {visibleLayers[position] ? statusBar : null}
          {layers
            .filter((layer) => layer.plane === plane)
            .map((layer) => {
              const isShown = layer === visibleLayers[position];
              return (
                <PlaneContext key={layer.key} value={{ plane, isShown }}>
                  <View style={[StyleSheet.absoluteFill, !isShown && { display: "none" }]}>
                    <ErrorBoundary fallback={() => renderFallback?.(() => stack.clearContent(layer.owner))}>
                      {layer.content}
                    </ErrorBoundary>
                  </View>
                </PlaneContext>
              );
            })}
        </AnimatedLayer>
      ))}
    </View>
  );
}
