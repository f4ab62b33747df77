import type { FastifyInstance } from "fastify";
import { ErrorResponse } from "../ErrorResponse";
import type { Sandbox } from "../Sandbox";
import { behaviourOf } from "./behaviours";
import type { ChatFault } from "./ChatFaults";
import { createSampleMessage, samples } from "./files/samples";
import { type Body, chatTypes, services, statuses } from "./protocol";
import { sendMessage } from "./requests/post";
import { createStickerMessage } from "./stickers/packs";
import type { Chat, ChatPerson } from "./world/ChatWorld";
import { answers, sampleLocations } from "./world/texts";

/** A chat user name ("u1105", "company_11"). For agents, also the login ("linh"). */
type PersonName = string;

interface SayRequest {
  from: PersonName;
  /** A user's name, or the id of a group. */
  to: PersonName | number;
  text?: string;
  /** The id of a sticker pack, and the number of a sticker in it. */
  sticker?: [number, number];
  /** The name of a sample file, see `files/samples.ts`. */
  file?: string;
  place?: boolean;
  typing?: boolean;
  /** Sends the message this many times. */
  count?: number;
}

const mediaTypes = { voice: 1, video: 2 };

/** Routes below `/sandbox/chat` that control the chat service in tests and demonstrations. */
export function chatControlRoutes(app: FastifyInstance, sandbox: Sandbox) {
  const getChat = () => {
    if (!sandbox.chat) {
      throw new ErrorResponse({}, 503);
    }
    return sandbox.chat;
  };

  const getPerson = (name: PersonName | number | undefined): ChatPerson => {
    const agent = sandbox.world.agents.find(({ user }) => user.username && user.username === name);
    const person = sandbox.world.chat.findByUsername(agent ? `u${agent.uid}` : String(name));
    if (!person) {
      throw new ErrorResponse({ message: `There is no chat user named ${name}` }, 404);
    }
    return person;
  };

  /** All people, with the behaviour of those whom the sandbox simulates. */
  app.get("/people", () => ({
    success: true,
    people: sandbox.world.chat.getPeople().map((person) => ({
      userId: person.userId,
      username: person.username,
      fullname: person.fullname,
      isOnline: getChat().isOnline(person),
      does: person.isSimulated ? behaviourOf(person).description : null,
    })),
  }));

  app.get<{ Querystring: { service?: string; username?: PersonName } }>("/packets", ({ query }) => ({
    success: true,
    packets: getChat().findPackets(
      Number(query.service) || undefined,
      query.username && getPerson(query.username).username,
    ),
  }));

  app.post<{ Body: ChatFault }>("/faults", ({ body }) => {
    if (!body?.service) {
      throw new ErrorResponse({ message: "A fault needs the service number of the packets to affect" }, 400);
    }
    const username = body.username && getPerson(body.username).username;
    getChat().faults.add({ ...body, username });
    return { success: true };
  });

  app.delete("/faults", () => {
    getChat().faults.clear();
    return { success: true };
  });

  /**
   * Changes the settings of the chat service. `pace` is a factor for all delays of colleagues and calls. The ping times
   * apply to new connections. If `closed` is true, all connections are closed and new ones are rejected.
   */
  app.post<{ Body: { pace?: number; pingInterval?: number; pingTimeout?: number; closed?: boolean } }>(
    "/settings",
    async ({ body }) => {
      const { pace, pingInterval, pingTimeout, closed } = body;
      const chat = getChat();
      chat.delayFactor = pace ?? chat.delayFactor;
      chat.isClosed = closed ?? chat.isClosed;
      if (pingInterval && pingTimeout) {
        await chat.setPing(pingInterval, pingTimeout);
      }
      if (closed) {
        chat.drop();
      }
      return { success: true };
    },
  );

  /** Closes connections. With `silent`, they stay open, but transfer no data. */
  app.post<{ Body: { username?: PersonName; silent?: boolean } | undefined }>("/drop", ({ body }) => ({
    success: true,
    count: getChat().drop(body?.username ? getPerson(body.username).userId : undefined, body?.silent),
  }));

  app.post<{ Body: { username: PersonName; online: boolean } }>("/presence", ({ body }) => {
    const person = getPerson(body.username);
    if (!person.isSimulated) {
      throw new ErrorResponse(
        { message: `${body.username} is only online while a device is connected` },
        409,
      );
    }
    getChat().colleagues.setAway(person, !body.online);
    return { success: true };
  });

  const createBody = ({ text, sticker, file, place }: SayRequest): Body => {
    if (file && samples[file]) return createSampleMessage(file);
    if (sticker) return createStickerMessage(...sticker);
    return place ? { ...sampleLocations[0] } : { msg: text };
  };

  app.post<{ Body: SayRequest }>("/say", ({ body }) => {
    const { userId } = getPerson(body.from);
    const isGroup = typeof body.to === "number";
    const chat: Chat = isGroup
      ? { type: chatTypes.group, id: Number(body.to) }
      : { type: chatTypes.user, id: getPerson(body.to).userId };
    if (body.typing) {
      getChat().colleagues.sendTyping(getPerson(body.from), chat);
      return { success: true };
    }
    const messages = Array.from({ length: body.count ?? 1 }, () =>
      sendMessage(getChat(), { chat, sender: userId, body: createBody(body) }),
    );
    const ids = messages.flatMap((message) => (message ? [message.msgId] : []));
    if (!ids.length) {
      throw new ErrorResponse(
        { message: "The message is empty, or its sender cannot write in this chat" },
        409,
      );
    }
    return { success: true, msgId: ids.at(-1) };
  });

  /** Adds earlier messages between two people, one for every quarter of an hour until now. */
  app.post<{ Body: { between: [PersonName, PersonName]; count: number } }>("/history", ({ body }) => {
    const userIds = body.between.map((name) => getPerson(name).userId);
    for (let index = 0; index < body.count; index += 1) {
      const [sender = 0, receiver = 0] = index % 2 ? userIds : userIds.toReversed();
      const { message } = sandbox.world.chat.addMessage({
        chatType: chatTypes.user,
        service: services.userText,
        sender,
        receiver,
        content: { msg: `${answers[index % answers.length]} (${index + 1})` },
        created: Date.now() - (body.count - index) * 900_000,
        status: statuses.seen,
      });
      message.seenBy = new Set(userIds);
    }
    return { success: true };
  });

  /**
   * Starts a call to the user `username`. The caller is the phone number `phone` or, if `phone` is absent, the
   * simulated colleague `from`.
   */
  app.post<{ Body: { username: PersonName; from?: PersonName; media?: "voice" | "video"; phone?: string } }>(
    "/ring",
    ({ body }) => {
      const { userId } = getPerson(body.username);
      const { freeCalls, paidCalls } = getChat();
      if (body.phone) {
        return { success: true, callId: paidCalls.ring(userId, body.phone) };
      }
      const from = getPerson(body.from ?? "u1110");
      if (!getChat().isSimulating(from)) {
        throw new ErrorResponse({ message: `${body.from} can only call from a device` }, 409);
      }
      const callId = freeCalls.ring(from.userId, userId, mediaTypes[body.media ?? "voice"]);
      return { success: true, callId };
    },
  );

  /** Ends all calls of the phone number `phone` or, if `phone` is absent, all calls of the user `username`. */
  app.post<{ Body: { username?: PersonName; phone?: string } }>("/hang-up", ({ body }) => {
    if (body.phone) {
      getChat().paidCalls.hangUp(body.phone);
    } else {
      getChat().freeCalls.hangUp(getPerson(body.username).userId);
    }
    return { success: true };
  });

  app.get("/calls", () => {
    const { freeCalls, paidCalls } = getChat();
    return { success: true, calls: freeCalls.records, paidCalls: paidCalls.records };
  });
}
