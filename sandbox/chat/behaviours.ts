import type { ChatPerson } from "./world/ChatWorld";

const SECOND_MS = 1000;

/** How a simulated person reacts to messages and calls. Times are in milliseconds. */
interface Behaviour {
  /** A description for developers, which `/sandbox/chat/people` returns. */
  description: string;
  /** Whether the person answers messages, only reads them, or types for a while without sending anything. */
  messageReaction: "answers" | "reads" | "types";
  /** Whether the person answers with another kind of message each time: a sticker, a picture, a recording and so on. */
  sendsAllKinds?: boolean;
  /** The type of call that the person starts after answering a message: 1 voice, 2 video; undefined for no call. */
  callbackMediaType?: 1 | 2;
  /** Whether the person is offline after a start or a reset of the sandbox. */
  isAway?: boolean;
  /** How long after a message or a call an offline person comes online; undefined to stay offline. */
  returnDelayMs?: number;
  /** How long a call rings until the person answers or rejects it. */
  ringMs: number;
  /** The final status of unanswered calls: 400 no answer, 600 busy, 603 rejected. Undefined if the person answers. */
  rejectStatus?: 400 | 600 | 603;
  /** How long after answering the person hangs up; undefined if only the agent hangs up. */
  talkMs?: number;
}

const defaultBehaviour: Behaviour = {
  description: "answers messages and picks up",
  messageReaction: "answers",
  ringMs: 1.5 * SECOND_MS,
};

/** The behaviours by the last digit of a colleague's user name: u1105 behaves as described under "5". */
const behaviours: Record<string, Behaviour> = {
  "0": defaultBehaviour,
  "1": {
    ...defaultBehaviour,
    description: "answers messages, is busy when called",
    ringMs: 0,
    rejectStatus: 600,
  },
  "2": {
    description: "reads messages without answering, lets the phone ring for 6 s",
    messageReaction: "reads",
    ringMs: 6 * SECOND_MS,
    rejectStatus: 400,
  },
  "3": {
    ...defaultBehaviour,
    description: "types for a while and sends nothing, picks up and hangs up after 5 s",
    messageReaction: "types",
    talkMs: 5 * SECOND_MS,
  },
  "4": { ...defaultBehaviour, description: "answers messages, rejects calls", rejectStatus: 603 },
  "5": { ...defaultBehaviour, description: "is away: messages wait, calls end after 30 s", isAway: true },
  "6": {
    ...defaultBehaviour,
    description: "is away, comes back 5 s after a message or a call and takes it",
    isAway: true,
    returnDelayMs: 5 * SECOND_MS,
  },
  "7": { ...defaultBehaviour, description: "answers messages, then calls", callbackMediaType: 1 },
  "8": { ...defaultBehaviour, description: "answers messages, then calls with video", callbackMediaType: 2 },
  "9": {
    ...defaultBehaviour,
    description: "answers with a message of another kind each time",
    sendsAllKinds: true,
  },
};

/** Returns the behaviour of a simulated person or company. Companies have the default behaviour. */
export function behaviourOf({ username }: Pick<ChatPerson, "username">): Behaviour {
  return (username.startsWith("u") && behaviours[username.at(-1) ?? ""]) || defaultBehaviour;
}
