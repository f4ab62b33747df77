import type { ReactElement } from "react";
import { SnapshotSource } from "../sdk/SnapshotSource";
import { getNextSequenceNumber, getPressNumber, type Plane, type StackPosition } from "./stackingOrder";

/**
 * The plane of a layer, from the bottom up:
 * - "form": opens by itself, because the agent has something to do or to read
 * - "sheet": opened by the agent, perhaps from a form
 * - "alert": a dialog on top of both
 */
export type LayerPlane = Exclude<Plane, "screen" | "chat">;

interface Layer extends StackPosition {
  key: number;
  plane: LayerPlane;
  content: ReactElement;
  owner: unknown;
}

/** The layers on top of the application's screens. In each plane only the latest one is visible. */
export class LayerStack extends SnapshotSource<{ layers: readonly Layer[] }> {
  constructor() {
    super({ layers: [] });
  }

  /** Opens a new layer. Returns the function that closes it, which `renderContent` also receives. */
  readonly open = (renderContent: (close: () => boolean) => ReactElement, plane?: LayerPlane) => {
    const close = (): boolean => this.clearContent(close);
    this.setContent(renderContent(close), close, plane);
    return close;
  };

  /** Opens a layer. `owner` identifies it: if this owner already has an open layer, only the content is replaced. */
  readonly setContent = (content: ReactElement, owner: unknown = content, plane: LayerPlane = "sheet") => {
    const { layers } = this.snapshot;
    if (this.has(owner)) {
      this.change({ layers: layers.map((layer) => (layer.owner === owner ? { ...layer, content } : layer)) });
      return;
    }
    const layer = { key: getNextSequenceNumber(), content, owner, plane, opened: getPressNumber() };
    this.change({ layers: [...layers, layer] });
  };

  /** Closes the owner's layer, or all sheets if no owner is given. Returns whether anything was open. */
  readonly clearContent = (owner?: unknown): boolean => {
    const { layers } = this.snapshot;
    const remainingLayers = layers.filter((layer) =>
      owner === undefined ? layer.plane !== "sheet" : layer.owner !== owner,
    );
    this.change({ layers: remainingLayers });
    return remainingLayers.length < layers.length;
  };

  readonly has = (owner: unknown) => this.snapshot.layers.some((layer) => layer.owner === owner);

  /** The latest sheet, or null. */
  readonly getContent = () =>
    this.snapshot.layers.findLast(({ plane }) => plane === "sheet")?.content ?? null;
}
