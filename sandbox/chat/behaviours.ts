import type { ChatPerson } from "./world/ChatWorld";

const second = 1000;

/** How a simulated person reacts to messages and calls. Times are in milliseconds. */
interface Behaviour {
  /** Describes the behaviour in the list of people that the sandbox returns. */
  tells: string;
  /** Answers messages, only reads them, or types for a while without sending anything. */
  onMessage: "answers" | "reads" | "types";
  /** Answers with a sticker, a picture, a recording and so on, in turn. */
  sendsEverything?: boolean;
  /** Calls the sender after answering a message. 1 is a voice call, 2 a video call. */
  callsBack?: 1 | 2;
  /** Is offline at first. */
  isAway?: boolean;
  /** Comes online this long after a message or a call. If absent, stays offline. */
  returnsAfter?: number;
  ringsFor: number;
  /** Never answers calls, and ends them with this status: 400 not answered, 600 busy, 603 rejected. */
  refusesWith?: 400 | 600 | 603;
  /** Hangs up after this time. If absent, the call lasts until the agent hangs up. */
  talksFor?: number;
}

const kind: Behaviour = {
  tells: "answers messages and picks up",
  onMessage: "answers",
  ringsFor: 1.5 * second,
};

/** By the last digit of a colleague's user name: u1105 behaves as described under "5". */
const behaviours: Record<string, Behaviour> = {
  "0": kind,
  "1": { ...kind, tells: "answers messages, is busy when called", ringsFor: 0, refusesWith: 600 },
  "2": {
    tells: "reads messages without answering, lets the phone ring for 6 s",
    onMessage: "reads",
    ringsFor: 6 * second,
    refusesWith: 400,
  },
  "3": {
    ...kind,
    tells: "types for a while and sends nothing, picks up and hangs up after 5 s",
    onMessage: "types",
    talksFor: 5 * second,
  },
  "4": { ...kind, tells: "answers messages, rejects calls", refusesWith: 603 },
  "5": { ...kind, tells: "is away: messages wait, calls end after 30 s", isAway: true },
  "6": {
    ...kind,
    tells: "is away, comes back 5 s after a message or a call and takes it",
    isAway: true,
    returnsAfter: 5 * second,
  },
  "7": { ...kind, tells: "answers messages, then calls", callsBack: 1 },
  "8": { ...kind, tells: "answers messages, then calls with video", callsBack: 2 },
  "9": { ...kind, tells: "answers with a message of another kind each time", sendsEverything: true },
};

/** Returns the behaviour of a simulated person. All companies answer messages and calls. */
export function behaviourOf({ username }: Pick<ChatPerson, "username">): Behaviour {
  return (username.startsWith("u") && behaviours[username.at(-1) ?? ""]) || kind;
}
