/*
 * Tests free calls from end to end: several clients connect to a test server, call each other, and
 * are checked through their delegate events, their simulated devices and the packets that the
 * server received. Most tests build on `ring` and `startConversation`, which also consume the
 * status events they wait for, so that the next `nextResult` returns a later one. `control` makes
 * the server drop connections, delay or replace responses, and `expectNoCall` checks that an ended
 * call leaves nothing open. The status numbers are those of the protocol: 180 rings, 200 is
 * answered, 400 not answered, 600 busy, 603 rejected and 700 stopped.
 */
import { wait } from "kit/sdk/timeout";
import { waitUntil } from "../../../../sandbox/waitUntil";
import { callConstants } from "../constants/callConstants";
import { serviceTypes } from "../constants/serviceTypes";
import { prepareCores, type TestCore } from "../testing/testCores";

const { connect, control, packets } = prepareCores();

const [AUDIO, VIDEO] = [callConstants.CALL_MEDIA_TYPE_AUDIO, callConstants.CALL_MEDIA_TYPE_VIDEO];
/**
 * Clients without these options stay disconnected after a drop until the test calls `reconnect`.
 */
const autoReconnectConfig = { autoReconnect: true, autoReconnectIntervalTime: 200 };

/**
 * Returns when both sides know that the call rings. The caller's 180 is consumed here, so a test
 * can expect the final status next.
 */
async function ring(caller: TestCore, called: TestCore, mediaType: number = AUDIO) {
  await caller.core.startFreeCall({ mediaType, toUserId: called.userId });
  const start = { mediaType, fromUserId: caller.userId, toUserId: called.userId };
  expect(await called.nextResult("onFreeCallStart")).toEqual(start);
  expect((await caller.nextResult("onFreeCallStatusChanged")).status).toBe(180);
}

/**
 * Consumes 180 and 200 on the caller's side and returns when audio flows in both directions.
 */
async function startConversation(caller: TestCore, called: TestCore, mediaType?: number) {
  await ring(caller, called, mediaType);
  await called.core.answerFreeCall();
  expect((await caller.nextResult("onFreeCallStatusChanged")).status).toBe(200);
  await expectAudio(caller, called);
}

async function expectAudio(...cores: TestCore[]) {
  for (const { device } of cores) {
    // Counts from the current number, so that packets received before a drop or another event do
    // not prove that audio still flows.
    const previousCount = device.receivedAudioPackets;
    await waitUntil(() => device.receivedAudioPackets >= previousCount + 3);
  }
}

/** Checks that the last call has released the call lock, the microphone and the connection. */
async function expectNoCall(...cores: TestCore[]) {
  // Leaves a moment for the media and the connection to close after the last event.
  await wait(20);
  for (const { core, device, callLock } of cores) {
    expect(core.Call.callData).toEqual({ webRTC: {} });
    expect(device.streams.size).toBe(0);
    // Checks the states and not the length of the list, since closed connections of earlier calls
    // may still be in it.
    expect(device.connections.map(({ connectionState }) => connectionState)).not.toContain("connected");
    expect(callLock.isTaken).toBe(false);
  }
}

test("two users talk, mute and hang up, and can call again at once", async () => {
  const [linh, nam] = [await connect("u1001"), await connect("u1002")];
  // The second round swaps the roles and starts at once, so it fails if the first call still holds
  // a lock or a microphone.
  for (const [caller, called] of [
    [linh, nam],
    [nam, linh],
  ] as const) {
    await startConversation(caller, called);
    expect(await caller.core.toggleAudioState({ state: 0 })).toEqual({ audioState: 0 });
    // Without a state, the toggle reverses the muted state and returns 1.
    expect(await caller.core.toggleAudioState()).toEqual({ audioState: 1 });
    await called.core.stopFreeCall();
    // `createStatusChange` builds this from the status text "stop" and adds the suffix because the
    // status ends the call.
    const endMessage = "Free call status changed to stop, free call end";
    expect(await caller.nextResult("onFreeCallStatusChanged")).toEqual({ status: 700, message: endMessage });
    await expectNoCall(linh, nam);
  }
});

test("in a video call, each side receives the other's video", async () => {
  const [linh, nam] = [await connect("u1001"), await connect("u1002")];
  await startConversation(linh, nam, VIDEO);
  for (const side of [linh, nam]) {
    const { stream } = await side.nextResult("onLocalStreamArrived");
    // The application must receive the same stream object that the call uses, not another one.
    expect(side.core.Call.callData.webRTC.localStream).toBe(stream);
    expect((await side.nextResult("onRemoteStreamArrived")).stream.getVideoTracks()).toHaveLength(1);
  }
  expect(await linh.core.toggleVideoState({ state: 0 })).toEqual({ videoState: 0 });
  // The first switch leaves the camera that faces the user, and the second returns to it.
  expect(await linh.core.switchCameraType()).toEqual({ cameraType: "environment" });
  expect(await linh.core.switchCameraType()).toEqual({ cameraType: "user" });
});

test.each([
  ["is rejected", 603, (_: TestCore, nam: TestCore) => nam.core.rejectFreeCall()],
  ["is not answered", 400, (_: TestCore, nam: TestCore) => nam.core.notAnswerFreeCall()],
  ["is cancelled", 700, (linh: TestCore) => linh.core.stopFreeCall()],
])("a call that %s ends on both sides", async (_, status, end) => {
  const [linh, nam] = [await connect("u1001"), await connect("u1002")];
  await ring(linh, nam);
  await end(linh, nam);
  // The side that ends the call gets no status event, so the test looks at the other one. Only 700
  // is sent by the caller here, so there it is nam.
  const other = status === 700 ? nam : linh;
  expect((await other.nextResult("onFreeCallStatusChanged")).status).toBe(status);
  await expectNoCall(linh, nam);
});

test.each([
  ["answered", 200, ({ core }: TestCore) => core.answerFreeCall()],
  ["rejected", 603, ({ core }: TestCore) => core.rejectFreeCall()],
  ["missed", 400, ({ core }: TestCore) => core.notAnswerFreeCall()],
])("a call rings until it is %s, whatever status the caller sends", async (_, status, act) => {
  const [linh, nam] = [await connect("u1001"), await connect("u1002")];
  await ring(linh, nam);
  // `receive` ignores status packets whose id is not that of the current call, so the test needs
  // the real one.
  const { callId } = nam.core.Call.callData;
  // None of these is above 200, so none ends the call, and the called side must ignore them. If
  // the 200 were accepted, the call would count as answered and `act` would be refused.
  for (const progress of [100, 200, 180]) {
    nam.core.Call.receive(serviceTypes.FREE_CALL_STATUS_CHANGED, { callId, status: progress });
  }
  expect(nam.countCalls("onFreeCallStatusChanged")).toBe(0);
  await act(nam);
  expect((await linh.nextResult("onFreeCallStatusChanged")).status).toBe(status);
});

test("an answered call ignores another device that reports late that it rings", async () => {
  const [linh, nam] = [await connect("u1001"), await connect("u1002")];
  await startConversation(linh, nam);
  const { callId } = linh.core.Call.callData;
  // Simulates the late packet of another device. The caller already has status 200 and must not go
  // back to 180.
  linh.core.Call.receive(serviceTypes.FREE_CALL_STATUS_CHANGED, { callId, status: 180 });
  expect(linh.core.Call.callData.callStatus).toBe(200);
  // The two events are the 180 and the 200 from `startConversation`. A third would mean that the
  // late status was reported.
  expect(linh.countCalls("onFreeCallStatusChanged")).toBe(2);
});

test("a user on a call is busy for other callers and cannot start another call", async () => {
  const [linh, nam, huong] = [await connect("u1001"), await connect("u1002"), await connect("u1011")];
  // Stands for a call outside this SDK. The lock alone must make incoming calls busy and outgoing
  // calls fail, although `callData` shows no call.
  const releasePhone = huong.callLock.take("line");
  await linh.core.startFreeCall({ mediaType: AUDIO, toUserId: huong.userId });
  expect((await linh.nextResult("onFreeCallStatusChanged")).status).toBe(600);
  await expect(huong.core.startFreeCall({ mediaType: AUDIO, toUserId: linh.userId })).rejects.toEqual({
    code: "ERR_UNEXPECTED_DATA",
    message: "Cannot start free call when currently on call",
  });
  // Frees the phone, so that the next attempt of huong fails because nam is busy and not because
  // of her own lock.
  releasePhone?.();

  // Works without a hang-up, because the status 600 has already ended linh's first call.
  await startConversation(linh, nam);
  await huong.core.startFreeCall({ mediaType: AUDIO, toUserId: nam.userId });
  expect((await huong.nextResult("onFreeCallStatusChanged")).status).toBe(600);
  await expectAudio(linh, nam);
  // The one event belongs to linh's call. The call from huong was answered with "busy" before it
  // could ring.
  expect(nam.countCalls("onFreeCallStart")).toBe(1);
  await expectNoCall(huong);
});

test("a call uses the server's ICE servers, except TURN servers without a user or a password", async () => {
  const turn = { url: "turn:turn.example.com", username: "linh", password: "a secret" };
  // Replaces the server's response to the authentication, so the ICE servers in it are the ones
  // that the client stores.
  await control("faults", {
    service: serviceTypes.AUTHENTICATION_SEND_AUTHENTICATE,
    reply: {
      userId: 51001,
      username: "u1001",
      fullname: "Linh",
      ice_server: [{ url: "stun:stun.example.com" }, turn, { ...turn, password: "" }],
    },
  });
  const linh = await connect("u1001");
  await linh.core.startFreeCall({ mediaType: AUDIO, toUserId: 51002 });
  // Two of the three servers remain, with the names that WebRTC expects: `url` becomes `urls` and
  // `password` becomes `credential`.
  expect(linh.device.iceServers).toEqual([
    { urls: "stun:stun.example.com" },
    { urls: turn.url, username: "linh", credential: "a secret" },
  ]);
});

test("two users who call each other at the same time are both busy, and can call again", async () => {
  const [linh, nam] = [await connect("u1001"), await connect("u1002")];
  // Each client takes its own lock before its offer is sent. Each offer then meets a lock that is
  // taken, so both sides answer 600, and both calls end.
  await Promise.all([
    linh.core.startFreeCall({ mediaType: AUDIO, toUserId: nam.userId }),
    nam.core.startFreeCall({ mediaType: AUDIO, toUserId: linh.userId }),
  ]);
  for (const side of [linh, nam]) expect((await side.nextResult("onFreeCallStatusChanged")).status).toBe(600);
  await expectNoCall(linh, nam);
  await startConversation(linh, nam);
});

test("a call rings on all devices of a user, until one of them answers", async () => {
  // The tablet logs in with the same user name as nam, so it is a second device of that user.
  const [linh, nam, tablet] = [await connect("u1001"), await connect("u1002"), await connect("u1002")];
  await ring(linh, nam);
  await tablet.nextResult("onFreeCallStart");
  await tablet.core.answerFreeCall();
  // Skips earlier statuses, such as the 180 that the tablet sends when it rings. The 200 ends the
  // call on nam's first device.
  while ((await nam.nextResult("onFreeCallStatusChangedByMe")).status !== 200);
  await expectAudio(linh, tablet);
  await expectNoCall(nam);
});

test("a call to an offline user rings as soon as the user connects, and ends if that takes too long", async () => {
  // At this pace, the server gives up before anyone connects, and the caller receives 400. The
  // later pace of 1 leaves enough time for huong to connect and answer.
  await control("settings", { pace: 0.01 });
  const linh = await connect("u1001");
  await linh.core.startFreeCall({ mediaType: AUDIO, toUserId: 51011 });
  expect((await linh.nextResult("onFreeCallStatusChanged")).status).toBe(400);
  await control("settings", { pace: 1 });
  // The offer is sent while the called user is offline. The start packet reaches huong when she
  // connects.
  await linh.core.startFreeCall({ mediaType: AUDIO, toUserId: 51011 });
  const huong = await connect("u1011");
  await huong.nextResult("onFreeCallStart");
  await huong.core.answerFreeCall();
  await expectAudio(linh, huong);
});

test("without a microphone, starting a call fails and incoming calls are rejected", async () => {
  const [linh, nam] = [await connect("u1001"), await connect("u1002")];
  const noMedia = { code: "ERR_WEBRTC", message: "Cannot get user media" };
  // Makes opening the microphone fail on this device, for outgoing and incoming calls.
  nam.device.permission = Promise.reject(new Error("Not allowed"));
  const call = { mediaType: AUDIO, toUserId: linh.userId };
  await expect(nam.core.startFreeCall(call)).rejects.toEqual(noMedia);
  // The microphone is opened before the offer is created, so the failed call must not have reached
  // the server.
  expect(await packets(serviceTypes.FREE_CALL_START)).toEqual([]);
  await linh.core.startFreeCall({ mediaType: AUDIO, toUserId: nam.userId });
  expect((await nam.nextDelegateCall("onFreeCallStart")).error).toEqual(noMedia);
  // The 180 arrives first, because `ring` reports it before it opens the microphone. The rejection
  // follows when that fails.
  while ((await linh.nextResult("onFreeCallStatusChanged")).status !== 603);
  await expectNoCall(linh, nam);
});

test("a call of an unknown media type is rejected without ringing, and one without a type is an audio call", async () => {
  const [linh, nam] = [await connect("u1001"), await connect("u1002")];
  // Passes the packet directly to nam's client, so that the test can choose media types that a
  // real caller would not send. The short `sdp` is enough, because the start is only checked for
  // one that is not empty.
  const call = (mediaType: number | null, callId: number) =>
    nam.core.Call.receive(serviceTypes.FREE_CALL_START, {
      callId,
      from: linh.userId,
      to: nam.userId,
      mediaType,
      sdp: { type: "offer", sdp: "v=0" },
    });
  // The media type 3 is neither audio nor video, so the call is refused before it takes the lock.
  call(3, 1);
  await expectNoCall(nam);
  expect(nam.countCalls("onFreeCallStart")).toBe(0);
  // The default makes the comparison below fail with a readable difference if no packet was sent,
  // instead of a TypeError.
  const [{ body } = { body: {} }] = await packets(serviceTypes.FREE_CALL_STATUS_CHANGED, "nam");
  expect(body).toEqual({ callId: 1, to: linh.userId, status: 603 });
  // Null counts as a missing media type. The new id keeps the packet from being compared with an
  // earlier call.
  call(null, 2);
  expect((await nam.nextResult("onFreeCallStart")).mediaType).toBe(AUDIO);
});

test("a call that is cancelled before its microphone opens does not affect the next call", async () => {
  const [linh, nam] = [await connect("u1001", { requestTimeout: 400 }), await connect("u1002")];
  let allowMicrophone = () => {};
  // Keeps the permission of the first call open until the test calls `allowFirstCall`.
  linh.device.permission = new Promise<void>((resolve) => {
    allowMicrophone = resolve;
  });
  const callback = jest.fn();
  void linh.core.startFreeCall({ mediaType: AUDIO, toUserId: 51011 }, callback);
  // Ends the call while `start` still waits for the microphone, and cancels its request.
  await linh.core.stopFreeCall();
  const allowFirstCall = allowMicrophone;
  // The second call gets its microphone at once, while the first one is still waiting.
  linh.device.permission = Promise.resolve();
  await startConversation(linh, nam);
  // The first call now gets its microphone although it is over. It must give back the stream and
  // send no offer.
  allowFirstCall();
  // Longer than the request timeout of 400, so a timeout of the cancelled request would have shown
  // itself by now.
  await wait(500);
  await expectAudio(linh, nam);
  // The one stream is that of the second call.
  expect(linh.device.streams.size).toBe(1);
  // A cancelled request must report neither a result nor an error.
  expect(callback).not.toHaveBeenCalled();
  expect((await packets(serviceTypes.FREE_CALL_START)).length).toBe(1);
});

test("an incoming call that is cancelled before the microphone opens ends without an error", async () => {
  const [linh, nam] = [await connect("u1001"), await connect("u1002")];
  // This permission is never decided, so `ring` is still waiting when the call ends.
  nam.device.permission = new Promise(() => {});
  await linh.core.startFreeCall({ mediaType: AUDIO, toUserId: nam.userId });
  expect((await linh.nextResult("onFreeCallStatusChanged")).status).toBe(180);
  await linh.core.stopFreeCall();
  expect((await nam.nextResult("onFreeCallStatusChanged")).status).toBe(700);
  await expectNoCall(linh, nam);
  // Ending the call rejects the wait for the microphone. `ring` then sees that the call is over
  // and returns without reporting a start or an error.
  expect(nam.countCalls("onFreeCallStart")).toBe(0);
});

test("a call that is ended immediately after the answer ends only once", async () => {
  const [linh, nam] = [await connect("u1001"), await connect("u1002")];
  await ring(linh, nam);
  await nam.core.answerFreeCall();
  // The media answer is probably still being created at this point. Its rejection calls `abort`,
  // which must do nothing on a call that is already over.
  await nam.core.stopFreeCall();
  // Skips the 200 of the answer, which arrives before the 700.
  while ((await linh.nextResult("onFreeCallStatusChanged")).status !== 700);
  await expectNoCall(linh, nam);
  // This event would end the screen of the next call.
  expect(nam.countCalls("onFreeCallStatusChanged")).toBe(0);
});

describe("a lost socket", () => {
  test("does not interrupt the audio, and the other side is notified of a hang-up after the reconnect", async () => {
    const [linh, nam] = [
      await connect("u1001", autoReconnectConfig),
      await connect("u1002", autoReconnectConfig),
    ];
    await startConversation(linh, nam);
    await control("drop");
    await linh.nextResult("onAutoReconnected");
    await nam.nextResult("onAutoReconnected");
    await expectAudio(linh, nam);
    // Consumes the event of the first drop, so that the wait after the second drop does not return
    // too early.
    await linh.nextResult("onDisconnected");
    await control("drop", { username: "linh" });
    await linh.nextResult("onDisconnected");
    // The operation fails because nam cannot be notified yet, but the call has ended on this side,
    // as the next line checks.
    await expect(linh.core.stopFreeCall()).rejects.toMatchObject({ code: "ERR_SOCKET_NOT_CONNECTED" });
    await expectNoCall(linh);
    expect((await nam.nextResult("onFreeCallStatusChanged")).status).toBe(700);
    await expectNoCall(nam);
    // The next reconnect does not send the queued packet again.
    await linh.nextResult("onAutoReconnected");
    // A third drop shows that `onAuthenticated` removes packets from the queue once they are sent.
    // As the caller, linh sends no status other than the 700, so exactly one must be recorded.
    await control("drop", { username: "linh" });
    await linh.nextResult("onAutoReconnected");
    expect(await packets(serviceTypes.FREE_CALL_STATUS_CHANGED, "linh")).toHaveLength(1);
  });

  test("delays the end of a call for the other side until the user is authenticated again", async () => {
    const [linh, nam] = [await connect("u1001", autoReconnectConfig), await connect("u1002")];
    await ring(linh, nam);
    const service = serviceTypes.AUTHENTICATION_SEND_AUTHENTICATE;
    // Opens a gap between the connection of the socket and the authentication, in which the test
    // hangs up.
    await control("faults", { service, delay: 200, count: 1 });
    await control("drop", { username: "linh" });
    await linh.nextResult("onDisconnected");
    // The socket is connected again, but packets about calls must still count as not sent until
    // the delayed authentication is complete.
    await waitUntil(() => linh.core.slaveSocketConnected);
    const notConnectedError = { code: "ERR_SOCKET_NOT_CONNECTED" };
    await expect(linh.core.stopFreeCall()).rejects.toMatchObject(notConnectedError);
    expect((await nam.nextResult("onFreeCallStatusChanged")).status).toBe(700);
    await expectNoCall(linh, nam);
  });

  test("does not prevent a ringing call from being answered after the reconnect", async () => {
    const [linh, nam] = [
      await connect("u1001", autoReconnectConfig),
      await connect("u1002", autoReconnectConfig),
    ];
    await ring(linh, nam);
    await control("drop");
    await linh.nextResult("onAutoReconnected");
    await nam.nextResult("onAutoReconnected");
    await nam.core.answerFreeCall();
    await expectAudio(linh, nam);
    // The server sends the start of a ringing call again after the reconnect. The current call has
    // the same id and caller, so it must not be reported twice.
    expect(nam.countCalls("onFreeCallStart")).toBe(1);
  });

  test("does not let a rejected call ring again after the reconnect", async () => {
    const [linh, nam] = [await connect("u1001"), await connect("u1002")];
    // Cuts nam's connection at her first status packet, which is the 180 that `ring` sends. The
    // caller therefore does not receive it, and the 603 is the first status below.
    await control("faults", {
      service: serviceTypes.FREE_CALL_STATUS_CHANGED,
      username: "nam",
      count: 1,
      drop: "before",
    });
    await linh.core.startFreeCall({ mediaType: AUDIO, toUserId: nam.userId });
    await nam.nextResult("onFreeCallStart");
    await nam.nextResult("onDisconnected");
    // Fails because the socket is closed, but leaves the rejection in the queue for the reconnect.
    await nam.core.rejectFreeCall().catch(() => {});
    await nam.core.reconnect();
    expect((await linh.nextResult("onFreeCallStatusChanged")).status).toBe(603);
    await expectNoCall(linh, nam);
    // The repeated start packet now belongs to a call that is over. It is recognized because
    // `CorvexCalls` remembers the previous call.
    expect(nam.countCalls("onFreeCallStart")).toBe(1);
  });

  test("makes calling and answering fail, and ends the call on this side", async () => {
    const [linh, nam] = [await connect("u1001"), await connect("u1002")];
    await ring(linh, nam);
    await control("drop", { username: "nam" });
    await nam.nextResult("onDisconnected");
    const notConnectedError = { code: "ERR_SOCKET_NOT_CONNECTED" };
    // The failed answer hangs up, which queues a 700 for linh and releases the lock, so the next
    // start is not refused as busy.
    await expect(nam.core.answerFreeCall()).rejects.toMatchObject(notConnectedError);
    await expect(nam.core.startFreeCall({ mediaType: AUDIO, toUserId: linh.userId })).rejects.toMatchObject(
      notConnectedError,
    );
    await expectNoCall(nam);
    // The second, failed call drops only its own packets when it ends. The 700 of the first call
    // is still queued and reaches linh now.
    await nam.core.reconnect();
    while ((await linh.nextResult("onFreeCallStatusChanged")).status !== 700);
    await expectNoCall(linh);
  });
});

test("a logout ends the call on both sides", async () => {
  const [linh, nam] = [await connect("u1001"), await connect("u1002")];
  await startConversation(linh, nam);
  await linh.core.disconnect();
  // The side that logs out receives the status as well, because `abort` reports it to its own
  // application. For nam it arrives as a packet.
  expect((await linh.nextResult("onFreeCallStatusChanged")).status).toBe(700);
  expect((await nam.nextResult("onFreeCallStatusChanged")).status).toBe(700);
  await expectNoCall(linh, nam);
});

test("operations that the current state does not allow fail with a specific message", async () => {
  const [linh, nam] = [await connect("u1001"), await connect("u1002")];
  // Turns the rejection into a value to compare. If the operation succeeds unexpectedly, its
  // result does not equal the error and the check fails.
  const expectError = async (request: Promise<unknown>, message: string) =>
    expect(await request.catch((error) => error)).toEqual({ code: "ERR_UNEXPECTED_DATA", message });
  await expectError(linh.core.stopFreeCall(), "Cannot stop free call when not currently on free call");
  await expectError(linh.core.toggleAudioState(), "Cannot toggle audio state when not currently on call");
  await ring(linh, nam);
  await expectError(linh.core.answerFreeCall(), "Cannot answer free call when is caller");
  // The audio call has a local stream, so the check gets as far as the camera and fails there.
  await expectError(linh.core.switchCameraType(), "Cannot switch camera type, no video used");
  await expectError(linh.core.stopCallin(), "Cannot stop callin when not currently on callin");
  // Moves nam from ringing to answered, after which a call can be stopped but no longer rejected.
  await nam.core.answerFreeCall();
  const notRingingMessage = "Cannot reject free call when current status is not connecting or ringing";
  await expectError(nam.core.rejectFreeCall(), notRingingMessage);
});
