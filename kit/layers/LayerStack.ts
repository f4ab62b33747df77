import type { ReactElement } from "react";
import { SnapshotSource } from "../sdk/SnapshotSource";
import { nextMoment, type Place, type Plane, pressMoment } from "./places";

/**
 * A form shows itself when the agent has something to do or to read; a sheet was asked for, perhaps by a form,
 * and lies above it; above both lie alerts.
 */
export type LayerPlane = Exclude<Plane, "screen" | "chat">;

interface Layer extends Place {
  key: number;
  plane: LayerPlane;
  content: ReactElement;
  owner: unknown;
}

/** What lies over the application's screens. Of each plane the last layer shows, and after it the one before. */
export class LayerStack extends SnapshotSource<{ layers: readonly Layer[] }> {
  constructor() {
    super({ layers: [] });
  }

  /** Opens a layer of its own. What draws it is given `close`, which is also the answer. */
  readonly open = (draw: (close: () => boolean) => ReactElement, plane?: LayerPlane) => {
    const close = (): boolean => this.clearContent(close);
    this.setContent(draw(close), close, plane);
    return close;
  };

  /** Opens a layer. An owner has one at a time, and may change what it holds. */
  readonly setContent = (content: ReactElement, owner: unknown = content, plane: LayerPlane = "sheet") => {
    const { layers } = this.snapshot;
    if (this.has(owner)) {
      this.change({ layers: layers.map((layer) => (layer.owner === owner ? { ...layer, content } : layer)) });
      return;
    }
    const layer = { key: nextMoment(), content, owner, plane, opened: pressMoment() };
    this.change({ layers: [...layers, layer] });
  };

  /** Closes the owner's layer, or without an owner every sheet. Answers whether there was any. */
  readonly clearContent = (owner?: unknown): boolean => {
    const { layers } = this.snapshot;
    const left = layers.filter((layer) =>
      owner === undefined ? layer.plane !== "sheet" : layer.owner !== owner,
    );
    this.change({ layers: left });
    return left.length < layers.length;
  };

  readonly has = (owner: unknown) => this.snapshot.layers.some((layer) => layer.owner === owner);

  /** The sheet opened last, if there is one. */
  readonly getContent = () =>
    this.snapshot.layers.findLast(({ plane }) => plane === "sheet")?.content ?? null;
}
