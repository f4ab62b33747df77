import { createContext, useContext, useLayoutEffect, useState } from "react";
import { Keyboard } from "react-native";
import { SnapshotSource } from "../sdk/SnapshotSource";

/** Every open element is in one of these planes, listed from the bottom up. Within a plane, the latest is on top. */
const planes = ["screen", "chat", "form", "sheet", "alert"] as const;
export type Plane = (typeof planes)[number];

/** The position of an open element in the stacking order. It is kept until the element is unmounted, also if hidden. */
export interface StackPosition {
  plane: Plane;
  /** A sequence number: that of the opening, or of the press that started an action which opened the element later. */
  opened: number;
}

let lastSequenceNumber = 0;

/** Returns the next sequence number. They order the opened elements and do not depend on the clock. */
export const getNextSequenceNumber = () => {
  lastSequenceNumber += 1;
  return lastSequenceNumber;
};

let currentPress: number | null = null;

/** The sequence number of an element that opens now: that of the press within `continuePress`, otherwise a new one. */
export const getPressNumber = () => currentPress ?? getNextSequenceNumber();

/** Runs `action` as a result of an earlier press: elements that it opens get the sequence number of that press. */
export function continuePress<Result>(pressNumber: number, action: () => Result): Result {
  const previousPress = currentPress;
  currentPress = pressNumber;
  try {
    return action();
  } finally {
    currentPress = previousPress;
  }
}

const getPlaneIndex = (plane: Plane) => planes.indexOf(plane);

/** Compares two positions, to sort the topmost first. */
export const topmostFirst = (one: StackPosition, other: StackPosition) =>
  getPlaneIndex(other.plane) - getPlaneIndex(one.plane) || other.opened - one.opened;

/** The plane of the content below this provider, and whether it is visible. Hidden content stays mounted. */
export const PlaneContext = createContext<{ plane: Plane; isShown: boolean }>({
  plane: "screen",
  isShown: true,
});

export const useIsShown = () => useContext(PlaneContext).isShown;

/** The component's position in the stacking order, assigned on its first render. */
export function useStackPosition(): StackPosition {
  const { plane } = useContext(PlaneContext);
  const [opened] = useState(getNextSequenceNumber);
  return { plane, opened };
}

class OpenCalls extends SnapshotSource<{ calls: readonly StackPosition[] }> {
  constructor() {
    super({ calls: [] });
  }

  /** Returns a function that removes the call. */
  add(call: StackPosition) {
    this.change({ calls: [...this.snapshot.calls, call] });
    return () => this.change({ calls: this.snapshot.calls.filter((other) => other !== call) });
  }

  /** Whether a call came after this sequence number. Content requested before the call must not open on top of it. */
  hasCallSince = (pressNumber: number) => this.snapshot.calls.some(({ opened }) => opened > pressNumber);
}

/** The calls whose screens hide the elements that were open before. */
export const openCalls = new OpenCalls();

/**
 * Whether a call hides an element. Elements of higher planes that opened before the call are hidden until the call
 * screen closes. What opens during the call is on top of it, except forms, because they open by themselves.
 */
export const isHiddenByCall = (
  { plane, opened }: StackPosition,
  { calls }: { calls: readonly StackPosition[] },
) =>
  calls.some(
    (call) => getPlaneIndex(call.plane) < getPlaneIndex(plane) && (plane === "form" || opened < call.opened),
  );

/** Registers the component as the screen of a call, with a customer or a colleague, while `isShown` is true. */
export function useRegisterCallScreen(isShown = true) {
  const { plane, opened } = useStackPosition();
  useLayoutEffect(() => {
    if (!isShown) return;
    // The keyboard would cover the call and type into a hidden field.
    Keyboard.dismiss();
    return openCalls.add({ plane, opened });
  }, [isShown, plane, opened]);
}
