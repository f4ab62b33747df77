import type { FastifyInstance } from "fastify";
import { Refusal } from "../Refusal";
import type { Sandbox } from "../Sandbox";
import { behaviourOf } from "./behaviours";
import type { ChatFault } from "./ChatFaults";
import { sampleMessage, samples } from "./files/samples";
import { type Body, chatTypes, services, statuses } from "./protocol";
import { post } from "./requests/post";
import { stickerMessage } from "./stickers/packs";
import type { Chat, ChatPerson } from "./world/ChatWorld";
import { answers, places } from "./world/texts";

/** A chat user name ("u1105", "company_11"). For agents, also the login ("linh"). */
type Name = string;

interface Saying {
  from: Name;
  /** A user's name, or the id of a group. */
  to: Name | number;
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

const media = { voice: 1, video: 2 };

/** Routes below `/sandbox/chat` that control the chat service in tests and demonstrations. */
export function chatControlRoutes(app: FastifyInstance, sandbox: Sandbox) {
  const service = () => {
    if (!sandbox.chat) {
      throw new Refusal({}, 503);
    }
    return sandbox.chat;
  };

  const person = (name: Name | number | undefined): ChatPerson => {
    const agent = sandbox.world.agents.find(({ user }) => user.username && user.username === name);
    const found = sandbox.world.chat.named(agent ? `u${agent.uid}` : String(name));
    if (!found) {
      throw new Refusal({ message: `There is no chat user named ${name}` }, 404);
    }
    return found;
  };

  /** All people, with the behaviour of those whom the sandbox simulates. */
  app.get("/people", () => ({
    success: true,
    people: sandbox.world.chat.everybody().map((one) => ({
      userId: one.userId,
      username: one.username,
      fullname: one.fullname,
      isOnline: service().isOnline(one),
      does: one.isPlayed ? behaviourOf(one).tells : null,
    })),
  }));

  app.get<{ Querystring: { service?: string; username?: Name } }>("/packets", ({ query }) => ({
    success: true,
    packets: service().received(
      Number(query.service) || undefined,
      query.username && person(query.username).username,
    ),
  }));

  app.post<{ Body: ChatFault }>("/faults", ({ body }) => {
    if (!body?.service) {
      throw new Refusal({ message: "A fault needs the service number of the packets to affect" }, 400);
    }
    const username = body.username && person(body.username).username;
    service().faults.add({ ...body, username });
    return { success: true };
  });

  app.delete("/faults", () => {
    service().faults.clear();
    return { success: true };
  });

  /** `pace` is a factor for all delays of colleagues and calls. The ping times apply to new connections. */
  app.post<{ Body: { pace?: number; pingInterval?: number; pingTimeout?: number; closed?: boolean } }>(
    "/settings",
    async ({ body }) => {
      const { pace, pingInterval, pingTimeout, closed } = body;
      const chat = service();
      chat.pace = pace ?? chat.pace;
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
  app.post<{ Body: { username?: Name; silent?: boolean } | undefined }>("/drop", ({ body }) => ({
    success: true,
    count: service().drop(body?.username ? person(body.username).userId : undefined, body?.silent),
  }));

  app.post<{ Body: { username: Name; online: boolean } }>("/presence", ({ body }) => {
    const one = person(body.username);
    if (!one.isPlayed) {
      throw new Refusal({ message: `${body.username} is only online while a device is connected` }, 409);
    }
    service().colleagues.setAway(one, !body.online);
    return { success: true };
  });

  const written = ({ text, sticker, file, place }: Saying): Body => {
    if (file && samples[file]) return sampleMessage(file);
    if (sticker) return stickerMessage(...sticker);
    return place ? { ...places[0] } : { msg: text };
  };

  app.post<{ Body: Saying }>("/say", ({ body }) => {
    const { userId } = person(body.from);
    const isGroup = typeof body.to === "number";
    const chat: Chat = isGroup
      ? { type: chatTypes.group, id: Number(body.to) }
      : { type: chatTypes.user, id: person(body.to).userId };
    if (body.typing) {
      service().colleagues.typing(person(body.from), chat);
      return { success: true };
    }
    const messages = Array.from({ length: body.count ?? 1 }, () =>
      post(service(), { chat, sender: userId, body: written(body) }),
    );
    const ids = messages.flatMap((message) => (message ? [message.msgId] : []));
    if (!ids.length) {
      throw new Refusal({ message: "The message is empty, or its sender cannot write in this chat" }, 409);
    }
    return { success: true, msgId: ids.at(-1) };
  });

  /** Adds earlier messages between two people, one for every quarter of an hour until now. */
  app.post<{ Body: { between: [Name, Name]; count: number } }>("/history", ({ body }) => {
    const people = body.between.map((name) => person(name).userId);
    for (let index = 0; index < body.count; index += 1) {
      const [sender = 0, receiver = 0] = index % 2 ? people : people.toReversed();
      const { message } = sandbox.world.chat.add({
        chatType: chatTypes.user,
        service: services.userText,
        sender,
        receiver,
        content: { msg: `${answers[index % answers.length]} (${index + 1})` },
        created: Date.now() - (body.count - index) * 900_000,
        status: statuses.seen,
      });
      message.seenBy = new Set(people);
    }
    return { success: true };
  });

  /** Starts a call to a user: from `phone`, or else from a simulated colleague. */
  app.post<{ Body: { username: Name; from?: Name; media?: "voice" | "video"; phone?: string } }>(
    "/ring",
    ({ body }) => {
      const { userId } = person(body.username);
      const { freeCalls, paidCalls } = service();
      if (body.phone) {
        return { success: true, callId: paidCalls.ring(userId, body.phone) };
      }
      const from = person(body.from ?? "u1110");
      if (!service().isPlayed(from)) {
        throw new Refusal({ message: `${body.from} can only call from a device` }, 409);
      }
      const callId = freeCalls.ring(from.userId, userId, media[body.media ?? "voice"]);
      return { success: true, callId };
    },
  );

  /** Ends all calls of `phone`, or else of a simulated colleague. */
  app.post<{ Body: { username?: Name; phone?: string } }>("/hang-up", ({ body }) => {
    if (body.phone) {
      service().paidCalls.hangUp(body.phone);
    } else {
      service().freeCalls.hangUp(person(body.username).userId);
    }
    return { success: true };
  });

  app.get("/calls", () => {
    const { freeCalls, paidCalls } = service();
    return { success: true, calls: freeCalls.records, paidCalls: paidCalls.records };
  });
}
