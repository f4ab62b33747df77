import { createContext, useContext, useLayoutEffect, useState } from "react";
import { Keyboard } from "react-native";
import { SnapshotSource } from "../sdk/SnapshotSource";

/** Every open element is in one of these planes, listed from the bottom up. Within a plane, the latest is on top. */
const planes = ["screen", "chat", "form", "sheet", "alert"] as const;
export type Plane = (typeof planes)[number];

/**
 * The position of an open element in the stacking order. The element keeps it until it is unmounted, even while it is
 * hidden.
 */
export interface StackPosition {
  plane: Plane;
  /**
   * A sequence number. In the same plane, the element with the highest number is on top. An element that opens some
   * time after a press, for example after a request, can have the number of that press: see `continuePress`.
   */
  opened: number;
}

let lastSequenceNumber = 0;

/** Returns a new sequence number. The numbers order the opened elements, even if the clock of the phone is changed. */
export const getNextSequenceNumber = () => {
  lastSequenceNumber += 1;
  return lastSequenceNumber;
};

let currentPress: number | null = null;

/**
 * Returns the sequence number for an element that opens now, or for a press. This is a new number, except during
 * `continuePress`: then it is the number of the earlier press.
 */
export const getPressNumber = () => currentPress ?? getNextSequenceNumber();

/**
 * Runs an action that follows an earlier press, for example after a request. Layers that `action` opens get the
 * sequence number of that press. So a call that has come in since the press hides them.
 */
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

  /** Whether a call has come in since this press and is still open. Content opened by the press must not cover it. */
  hasCallSince = (pressNumber: number) => this.snapshot.calls.some(({ opened }) => opened > pressNumber);
}

/** The calls whose screens hide the elements that were open before. */
export const openCalls = new OpenCalls();

/**
 * Whether a call hides an element of a higher plane. Elements that were open before the call are hidden until the call
 * screen closes. Elements that the user opens during the call are on top of it. Forms open by themselves, so they are
 * always hidden during a call.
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
