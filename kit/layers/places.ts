import { createContext, useContext, useLayoutEffect, useState } from "react";
import { Keyboard } from "react-native";
import { SnapshotSource } from "../sdk/SnapshotSource";

/** Every open element is in one of these planes, listed from the bottom up. Within a plane, the latest is on top. */
const planes = ["screen", "chat", "form", "sheet", "alert"] as const;
export type Plane = (typeof planes)[number];

/** The position of an open element in the stacking order. It is kept until the element is unmounted, also if hidden. */
export interface Place {
  plane: Plane;
  /** A sequence number: that of the opening, or of the press that started an action which opened the element later. */
  opened: number;
}

let moment = 0;

/** Returns the next sequence number. They order the opened elements and do not depend on the clock. */
export const nextMoment = () => {
  moment += 1;
  return moment;
};

let press: number | null = null;

/** The sequence number of an element that opens now: that of the press within `continuePress`, otherwise a new one. */
export const pressMoment = () => press ?? nextMoment();

/** Runs `action` as a result of an earlier press: elements that it opens get the sequence number of that press. */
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

/** Compares two positions, to sort the topmost first. */
export const fromTheTop = (one: Place, other: Place) =>
  heightOf(other.plane) - heightOf(one.plane) || other.opened - one.opened;

/** The plane of the content below this provider, and whether it is visible. Hidden content stays mounted. */
export const PlaneContext = createContext<{ plane: Plane; isShown: boolean }>({
  plane: "screen",
  isShown: true,
});

export const useShown = () => useContext(PlaneContext).isShown;

/** The component's position in the stacking order, assigned on its first render. */
export function usePlace(): Place {
  const { plane } = useContext(PlaneContext);
  const [opened] = useState(nextMoment);
  return { plane, opened };
}

class OpenCalls extends SnapshotSource<{ calls: readonly Place[] }> {
  constructor() {
    super({ calls: [] });
  }

  /** Returns a function that removes the call. */
  add(call: Place) {
    this.change({ calls: [...this.snapshot.calls, call] });
    return () => this.change({ calls: this.snapshot.calls.filter((other) => other !== call) });
  }

  /** Whether a call came after this sequence number. Content requested before the call must not open on top of it. */
  hasComeSince = (asked: number) => this.snapshot.calls.some(({ opened }) => opened > asked);
}

/** The calls whose screens hide the elements that were open before. */
export const openCalls = new OpenCalls();

/**
 * Whether a call hides an element. Elements of higher planes that opened before the call are hidden until the call
 * screen closes. What opens during the call is on top of it, except forms, because they open by themselves.
 */
export const stepsAside = ({ plane, opened }: Place, { calls }: { calls: readonly Place[] }) =>
  calls.some((call) => heightOf(call.plane) < heightOf(plane) && (plane === "form" || opened < call.opened));

/** Registers the component as the screen of a call, with a customer or a colleague, while `isShown` is true. */
export function useCallPlace(isShown = true) {
  const { plane, opened } = usePlace();
  useLayoutEffect(() => {
    if (!isShown) return;
    // The keyboard would cover the call and type into a hidden field.
    Keyboard.dismiss();
    return openCalls.add({ plane, opened });
  }, [isShown, plane, opened]);
}
