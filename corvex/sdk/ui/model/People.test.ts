/*
 * Checks when `People` sends requests for users and groups, by counting the calls on a mocked
 * core. The tests drive it with the load methods, new message events, `retry` and `clear`, and let
 * pending work finish before they count.
 */
import { Emitter } from "kit/sdk/Emitter";
import type { CorvexCore } from "../../core/CorvexCore";
import type { ChatMessage } from "../../core/records/chat";
import type { CorvexEvents } from "../events";
import { People } from "./People";

test("a user who was not found is requested again when a message from that user arrives", async () => {
  const events = new Emitter<CorvexEvents>();
  const getUsersInformation = jest.fn(async ({ userIds }: { userIds: number[] }) => ({
    done: 1,
    list: userIds.map((userId) => ({ userId, fullname: `Agent ${userId}` })),
  }));
  const people = new People({ getUsersInformation } as unknown as CorvexCore, events);
  const receiveMessage = async (senderId: number) => {
    events.emit("EVENT_NAME_ON_NEW_MESSAGE", { error: null, result: { senderId } as ChatMessage });
    // A timer fires only after the queued microtasks have run, so the batched request and the
    // handling of its result are finished by then.
    await new Promise((resolve) => setTimeout(resolve));
  };
  getUsersInformation.mockRejectedValueOnce(new Error("Time is up"));
  getUsersInformation.mockResolvedValueOnce({ done: 1, list: [] });
  people.loadUserOnce(7);
  // This message arrives before the request has failed. User 7 is not marked as not found yet, so
  // the message triggers nothing.
  await receiveMessage(7);
  people.loadUserOnce(7);
  await receiveMessage(8);
  expect(getUsersInformation).toHaveBeenCalledTimes(1);
  // Request 2 resolves without user 7, which counts as not found just like the rejected request 1.
  // The next message therefore triggers request 3, which finds the user.
  await receiveMessage(7);
  await receiveMessage(7);
  expect(people.getSnapshot().users.get(7)?.fullname).toBe("Agent 7");
  await receiveMessage(7);
  expect(getUsersInformation).toHaveBeenCalledTimes(3);
});

test("users and groups are requested once, and again after a failure or a logout", async () => {
  const failure = new Error("No connection");
  const getUsersInformation = jest
    .fn()
    .mockRejectedValueOnce(failure)
    .mockResolvedValue({ list: [{ userId: 7 }] });
  const getDetailsGroup = jest.fn().mockRejectedValueOnce(failure).mockResolvedValue({ members: [] });
  const core = { getUsersInformation, getDetailsGroup } as unknown as CorvexCore;
  const people = new People(core, new Emitter<CorvexEvents>());
  const loadOnce = () => {
    people.loadUserOnce(7);
    people.loadGroupOnce(12);
  };
  const countRequestsAfter = async (load: () => void) => {
    load();
    await new Promise((resolve) => setTimeout(resolve));
    return [getUsersInformation, getDetailsGroup].map(({ mock }) => mock.calls.length);
  };
  expect(await countRequestsAfter(loadOnce)).toEqual([1, 1]);
  expect(await countRequestsAfter(loadOnce)).toEqual([1, 1]);
  expect(await countRequestsAfter(() => people.retry())).toEqual([2, 2]);
  // The previous retry loaded both, so nothing is missing and the counts stay at 2.
  expect(await countRequestsAfter(() => people.retry())).toEqual([2, 2]);
  people.clear();
  expect(await countRequestsAfter(loadOnce)).toEqual([3, 3]);
});
