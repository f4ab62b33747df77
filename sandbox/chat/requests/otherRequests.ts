/*
 * Answers requests about people, devices, stickers and calls. None of these handlers changes the
 * world: they look something up or just acknowledge. People are converted by `toUserInfo` and sent
 * in pages, so one request can have several responses.
 */
import type { ChatServer } from "../ChatServer";
import { type Body, results, services } from "../protocol";
import { listPacks } from "../stickers/packs";
import type { ChatPerson } from "../world/ChatWorld";
import { splitIntoPages } from "./lists";
import { type ChatRequest, type RequestHandlers, toNumbers } from "./request";

export function toUserInfo(chat: ChatServer, person: ChatPerson) {
  const { userId, username, fullname } = person;
  const isOnline = chat.isOnline(person);
  // Whole seconds, not milliseconds. For someone who is online, the last visit is now.
  const lastVisitDate = isOnline ? Math.floor(Date.now() / 1000) : person.lastVisit;
  return { userId, username, fullname, status: isOnline ? 1 : 0, lastVisitDate };
}

/**
 * Repeats `purpose` in every packet. An empty list still produces one packet.
 */
function sendPeople({ session, service, body }: ChatRequest, people: Body[]) {
  for (const { done, list } of splitIntoPages(people)) {
    session.send(service, { r: results.accepted, purpose: body.purpose, done, userInfoList: list });
  }
}

/**
 * Returns a handler that answers under a different service number than the request's.
 */
const acknowledgeWith =
  (responseService: number) =>
  ({ session }: ChatRequest) =>
    session.send(responseService, { r: results.accepted });

export const otherRequests: RequestHandlers = {
  [services.usersById]: (request) => {
    // Unknown ids become empty arrays, which `flatMap` removes, so the response can be shorter
    // than the request.
    const people = toNumbers(request.body.userIdList).flatMap(
      (id) => request.chat.world.findPerson(id) ?? [],
    );
    sendPeople(
      request,
      people.map((person) => toUserInfo(request.chat, person)),
    );
  },
  // Unknown user names are returned without an id.
  [services.usersByName]: (request) => {
    // Anything other than an array counts as an empty list.
    const names = Array.isArray(request.body.usernameList) ? request.body.usernameList.map(String) : [];
    sendPeople(
      request,
      names.map((username) => {
        const person = request.chat.world.findByUsername(username);
        return person ? toUserInfo(request.chat, person) : { username };
      }),
    );
  },
  [services.applicationState]: ({ session, service }) => session.send(service, {}),
  [services.registerDevice]: acknowledgeWith(services.deviceRegistered),
  [services.unregisterDevice]: acknowledgeWith(services.deviceUnregistered),
  [services.stickerPacks]: ({ session, service, body }) =>
    session.send(service, { packets: listPacks(Number(body.default) === 1) }),
  [services.callLogs]: ({ chat, session, me, service }) => {
    // Each user sees only their own calls.
    const data = chat.world.callLogs.filter(({ userId }) => userId === me);
    session.send(service, { r: results.accepted, data });
  },
};
