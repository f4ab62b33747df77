import type { ChatPerson } from "./world/ChatWorld";

const second = 1000;

/** What somebody does who is played by the sandbox; times are milliseconds. */
interface Behaviour {
  /** The same in words, for who tries things out. */
  tells: string;
  /** What becomes of a message: answered, only read, or typed at for a while without a result. */
  onMessage: "answers" | "reads" | "types";
  /** Answers with stickers, pictures, sounds and so on in turn. */
  sendsEverything?: boolean;
  /** Calls after having answered: 1 with voice, 2 with video. */
  callsBack?: 1 | 2;
  /** Is away at first. */
  isAway?: boolean;
  /** Comes back this long after somebody has written or called. */
  returnsAfter?: number;
  ringsFor: number;
  /** How a call ends that is not taken: 400 not answered, 600 busy, 603 rejected. */
  refusesWith?: 400 | 600 | 603;
  /** Hangs up after this long; without it the agent does. */
  talksFor?: number;
}

const kind: Behaviour = {
  tells: "answers messages and picks up",
  onMessage: "answers",
  ringsFor: 1.5 * second,
};

/** By the last digit of a colleague's user name: u1105 is one of those who are away. */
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

/** Companies answer and pick up, whatever their number. */
export function behaviourOf({ username }: Pick<ChatPerson, "username">): Behaviour {
  return (username.startsWith("u") && behaviours[username.at(-1) ?? ""]) || kind;
}
