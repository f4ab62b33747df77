import { createContext, useContext, useLayoutEffect, useState } from "react";
import { Keyboard } from "react-native";
import { SnapshotSource } from "../sdk/SnapshotSource";

/** Everything open lies in one of these, from the bottom up; within a plane, what opened later lies higher. */
const planes = ["screen", "chat", "form", "sheet", "alert"] as const;
export type Plane = (typeof planes)[number];

/** Where something open lies. It keeps its place until it is gone, also while it does not show. */
export interface Place {
  plane: Plane;
  /** The moment, or that of the press that began what has opened it late. */
  opened: number;
}

let moment = 0;

/** Counts up, so that everybody knows what opened before what. */
export const nextMoment = () => {
  moment += 1;
  return moment;
};

let press: number | null = null;

/** What opens now counts from this moment: that of the press which has led here. */
export const pressMoment = () => press ?? nextMoment();

/** Goes on with what a press began a while ago: what opens in `goOn` counts from that press. */
export function continuePress<Result>(moment: number, goOn: () => Result): Result {
  const outer = press;
  press = moment;
  try {
    return goOn();
  } finally {
    press = outer;
  }
}

const heightOf = (plane: Plane) => planes.indexOf(plane);

/** Sorts places from the top down. */
export const fromTheTop = (one: Place, other: Place) =>
  heightOf(other.plane) - heightOf(one.plane) || other.opened - one.opened;

/** Whoever draws a plane says what of it shows. The rest waits as it is. */
export const PlaneContext = createContext<{ plane: Plane; isShown: boolean }>({
  plane: "screen",
  isShown: true,
});

export const useShown = () => useContext(PlaneContext).isShown;

/** The component's own place, from the moment in which it is first drawn. */
export function usePlace(): Place {
  const { plane } = useContext(PlaneContext);
  const [opened] = useState(nextMoment);
  return { plane, opened };
}

class OpenCalls extends SnapshotSource<{ calls: readonly Place[] }> {
  constructor() {
    super({ calls: [] });
  }

  /** Answers how to take the call away again. */
  add(call: Place) {
    this.change({ calls: [...this.snapshot.calls, call] });
    return () => this.change({ calls: this.snapshot.calls.filter((other) => other !== call) });
  }

  /** For what was asked for earlier and is ready only now: it must not come up over the call. */
  hasComeSince = (asked: number) => this.snapshot.calls.some(({ opened }) => opened > asked);
}

/** The calls whose screens come before what was open. */
export const openCalls = new OpenCalls();

/**
 * What opened before a call came, in whatever higher plane, steps aside as it is until the call's screen is gone;
 * what opens during the call lies above it. Nobody has asked for a form: one that comes during a call waits, too.
 */
export const stepsAside = ({ plane, opened }: Place, { calls }: { calls: readonly Place[] }) =>
  calls.some((call) => heightOf(call.plane) < heightOf(plane) && (plane === "form" || opened < call.opened));

/** For the screen of a call, of customers and colleagues alike. */
export function useCallPlace(isShown = true) {
  const { plane, opened } = usePlace();
  useLayoutEffect(() => {
    if (!isShown) return;
    // It would lie over the call, and type into a field that no longer shows.
    Keyboard.dismiss();
    return openCalls.add({ plane, opened });
  }, [isShown, plane, opened]);
}
