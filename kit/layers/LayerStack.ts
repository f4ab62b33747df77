import type { ReactElement } from "react";
import { SnapshotSource } from "../sdk/SnapshotSource";
import { nextMoment } from "./firstPlace";

/**
 * A form shows itself when the agent has something to do or to read; a sheet was asked for, perhaps by a form,
 * and lies above it.
 */
export type LayerRank = "form" | "sheet";

interface Layer {
  content: ReactElement;
  owner: unknown;
  rank: LayerRank;
  /** Tells the layers apart, and which one opened last. */
  opened: number;
}

/** What lies over the application's screens. Of each rank the last one shows, and after it the one before. */
export class LayerStack extends SnapshotSource<{ layers: readonly Layer[] }> {
  constructor() {
    super({ layers: [] });
  }

  /** Opens a layer. An owner has one at a time, and may change what it holds. */
  readonly setContent = (content: ReactElement, owner: unknown = content, rank: LayerRank = "sheet") => {
    const { layers } = this.snapshot;
    if (this.has(owner)) {
      this.change({ layers: layers.map((layer) => (layer.owner === owner ? { ...layer, content } : layer)) });
      return;
    }
    this.change({ layers: [...layers, { content, owner, rank, opened: nextMoment() }] });
  };

  /** Closes the owner's layer. Without an owner it closes every sheet: for whoever leads away from all screens. */
  readonly clearContent = (owner?: unknown) => {
    const isMeant = (layer: Layer) => (owner === undefined ? layer.rank === "sheet" : layer.owner === owner);
    this.change({ layers: this.snapshot.layers.filter((layer) => !isMeant(layer)) });
  };

  readonly has = (owner: unknown) => this.snapshot.layers.some((layer) => layer.owner === owner);

  /** The sheet opened last, if there is one. */
  readonly getContent = () => this.snapshot.layers.findLast(({ rank }) => rank === "sheet")?.content ?? null;
}
