/*
 * Tests voice and video calls in the chat, with a second browser or the sandbox server as the
 * other side. watchCalls wraps the browser's media functions before the page opens and leaves a
 * probe on its window, which the helpers below read from the test. A test that asks for devices,
 * audio energy or tones must therefore call watchCalls before the login. Text that shows the end
 * of a call soon disappears with its screen, so several tests start waiting for it before the
 * press that causes it.
 */
import type { APIRequestContext, Page } from "@playwright/test";
import { expect, holdRequests, test, waitForText } from "./fixtures";

interface CallProbe {
  /** The microphones ("audio") and cameras ("video") in use, without those that are muted or turned off. */
  getActiveDevices: () => string[];
  /** The number of microphones and cameras in use. */
  countOpenDevices: () => number;
  /** The audio energy received from the other side so far. */
  getAudioEnergy: () => Promise<number>;
  /** The durations of the ringing tones that are playing, in seconds. */
  getRingingTones: () => string[];
}
/**
 * Exists for the type checker only: functions passed to evaluate run in the page, where the probe
 * is part of the real window.
 */
declare const window: { probe: CallProbe };

const button = (page: Page, name: string) => page.getByRole("button", { name, exact: true });

/** Records the media devices, connections and tones of the page's calls. Must run before the page opens. */
const watchCalls = (page: Page) =>
  page.addInitScript(() => {
    // These lists only grow. What has ended is filtered out when the probe is read, and a newly
    // loaded page starts with empty lists.
    const tracks: MediaStreamTrack[] = [];
    const connections: RTCPeerConnection[] = [];
    const sounds: HTMLAudioElement[] = [];
    const { mediaDevices } = navigator;
    // Without the binding, the browser would refuse the call, because the function needs its own
    // object as "this".
    const capture = mediaDevices.getUserMedia.bind(mediaDevices);
    mediaDevices.getUserMedia = async (constraints) => {
      const stream = await capture(constraints);
      // Keeps the same track objects that the application gets, so a later mute or stop is visible
      // here.
      tracks.push(...stream.getTracks());
      return stream;
    };
    // With a proxy, static members and instanceof keep working for the application, which would
    // not notice the recording.
    const recordInstances = <Instance extends object>(originalClass: object, list: Instance[]) =>
      new Proxy(originalClass as new () => Instance, {
        construct(target, values) {
          const instance = Reflect.construct(target, values) as Instance;
          list.push(instance);
          return instance;
        },
      });
    // A stopped track is "ended", but a muted one stays "live". With the microphone on and a
    // disabled camera track, two devices are open and the active ones are ["audio"].
    const getOpenTracks = () => tracks.filter(({ readyState }) => readyState === "live");
    const probe: CallProbe = {
      getActiveDevices: () => getOpenTracks().flatMap(({ enabled, kind }) => (enabled ? [kind] : [])),
      countOpenDevices: () => getOpenTracks().length,
      async getAudioEnergy() {
        // Reads the newest connection, which belongs to the current call. The result is undefined
        // until that connection receives audio.
        const reports = [...((await connections.at(-1)?.getStats())?.values() ?? [])];
        return reports.find(({ type, kind }) => type === "inbound-rtp" && kind === "audio")?.totalAudioEnergy;
      },
      // The loop tells ringing tones from sounds that play once. A tone of 3 seconds is reported
      // as "3".
      getRingingTones: () =>
        sounds.filter(({ paused, loop }) => loop && !paused).map(({ duration }) => String(duration)),
    };
    Object.assign(globalThis, {
      probe,
      RTCPeerConnection: recordInstances(RTCPeerConnection, connections),
      Audio: recordInstances(Audio, sounds),
    });
  });

const countOpenDevices = (page: Page) => page.evaluate(() => window.probe.countOpenDevices());
const getAudioEnergy = (page: Page) => page.evaluate(() => window.probe.getAudioEnergy());
const getRingingTones = (page: Page) => page.evaluate(() => window.probe.getRingingTones());

/** Ends the call, and checks that both sides show its end and close their devices. */
async function endCall(page: Page, other: Page) {
  const both = [page, other];
  // Starts waiting on both sides before the press, because the text could be gone by the time one
  // side has been checked.
  const ended = both.map((one) => waitForText(one, /Ended/));
  await button(page, "End call").click();
  await Promise.all(ended);
  for (const one of both) expect(await countOpenDevices(one)).toBe(0);
}

/** The test distinguishes the ringing tones by their durations in seconds. */
const ringingIn = "3";
const ringingOut = "5";

/**
 * Succeeds only for a colleague who is shown as online, so the chat service must be connected when
 * this returns.
 */
async function openChat(page: Page, colleague: string) {
  await page.getByRole("tab", { name: "Tin nhắn" }).click();
  await page.getByText(colleague, { exact: true }).first().click();
  await expect(page.getByText("Online", { exact: true })).toBeVisible();
}

/** Simulates a colleague who calls the agent, once the agent is online. */
async function startIncomingCall(request: APIRequestContext, call: object) {
  // Retries until the service lists the agent as online. A call that rings earlier would not reach
  // the page.
  await expect(async () => {
    const { people } = await (await request.get("/sandbox/chat/people")).json();
    const linh = people.find(({ username }: { username: string }) => username === "u1001");
    expect(linh.isOnline).toBe(true);
  }).toPass();
  // The call can name a colleague with "from" or a number with "phone". An empty object leaves the
  // caller to the sandbox.
  await request.post("/sandbox/chat/ring", { data: { username: "linh", ...call } });
}

async function ring(request: APIRequestContext, page: Page, call: object) {
  await startIncomingCall(request, call);
  await expect(button(page, "Answer")).toBeVisible();
}

test("two agents have a voice call and a video call", async ({ page, browser, loginAs }) => {
  const other = await (await browser.newContext()).newPage();
  await Promise.all([watchCalls(page), watchCalls(other)]);
  await Promise.all([loginAs(page, "linh"), loginAs(other, "nam")]);
  // The popup of Nam's account is open when the call rings, and is hidden until the call is over.
  const popup = button(other, "Đóng");
  // The popup must be open before the call starts, or the check that the call hides it would prove
  // nothing.
  await popup.waitFor();
  await openChat(page, "Phạm Hoài Nam");

  await button(page, "Voice call").click();
  // The heading, the name and the status must stand on three lines in a row, so this can't match
  // texts from different places on the screen.
  await waitForText(other, /\[Voice Call\]\nTrần Thùy Linh\nRinging/);
  await expect(popup).toBeHidden();
  await waitForText(page, /\[Voice Call\]\nPhạm Hoài Nam\nRinging/);
  await expect.poll(() => getRingingTones(page)).toEqual([ringingOut]);
  await expect.poll(() => getRingingTones(other)).toEqual([ringingIn]);
  await button(other, "Answer").click();
  for (const one of [page, other]) {
    // Matches a running time from 00:01 on, so the timer has to move and not just appear.
    await expect(one.getByText(/^00:(?!00)/)).toBeVisible();
    await expect.poll(() => getAudioEnergy(one)).toBeGreaterThan(0);
    expect(await getRingingTones(one)).toEqual([]);
  }
  await page.getByRole("switch", { name: "Mute" }).click();
  // The energy is a sum that never falls, so silence shows as a sum that hardly grows within 300
  // milliseconds. Polling allows for sound that was on its way before the mute.
  await expect
    .poll(async () => {
      const before = await getAudioEnergy(other);
      await other.waitForTimeout(300);
      return (await getAudioEnergy(other)) - before;
    })
    .toBeLessThan(1e-6);
  // The agent who was called ends this call, and the one who called ends the next, so both
  // directions are covered.
  await endCall(other, page);
  await expect(popup).toBeVisible();

  await button(page, "Video call").click();
  await button(other, "Answer").click();
  for (const one of [page, other]) {
    // Both sides show two pictures, and each must have a size and have played for more than half a
    // second.
    await expect(one.locator("video")).toHaveCount(2);
    const isPlaying = (video: HTMLVideoElement) => video.videoWidth > 0 && video.currentTime > 0.5;
    for (const video of await one.locator("video").all()) {
      await expect.poll(() => video.evaluate(isPlaying)).toBe(true);
    }
  }
  // The buttons hide by themselves during a video call, so a press on the picture has to bring
  // them back before the camera can be turned off.
  await expect(button(page, "End call")).toBeHidden();
  await button(page, "Show or hide the buttons of the call").click({ position: { x: 100, y: 300 } });
  await page.getByRole("switch", { name: "Camera off" }).click();
  expect(await page.evaluate(() => window.probe.getActiveDevices())).toEqual(["audio"]);
  await endCall(page, other);
  await expect(button(page, "Video call")).toBeVisible();
  await other.context().close();
});

// The outcome depends on which colleague is called, because the sandbox makes them react
// differently.
for (const [colleague, outcome, media] of [
  ["Võ Thu Hà", "Busy", "Voice"],
  ["Nguyễn Quốc Anh", "Rejected", "Video"],
  ["Võ Gia Bảo", "Not answered", "Voice"],
] as const) {
  test(`a ${media} call from a colleague's profile that fails shows "${outcome}"`, async ({
    page,
    request,
    loginAs,
  }) => {
    await request.post("/sandbox/chat/settings", { data: { pace: 0.3 } });
    await watchCalls(page);
    await loginAs(page, "linh");
    await openChat(page, colleague);
    await page.getByRole("button", { name: colleague }).last().click();
    // The chat below the profile has call buttons too, and the last match is the one in the
    // profile.
    const start = button(page, `${media} call`).last();
    const callEnded = waitForText(page, new RegExp(`\\[${media} Call\\]\\n${colleague}\\n${outcome}`));
    await start.click();
    await callEnded;
    // The screen of the failed call must close by itself and return to the profile, with no device
    // left open.
    await expect(button(page, "End call")).toBeHidden();
    await expect(start).toBeVisible();
    expect(await countOpenDevices(page)).toBe(0);
  });
}

test("a call that rings while the screen of the last one closes can be answered", async ({
  page,
  request,
  loginAs,
}) => {
  await watchCalls(page);
  await loginAs(page, "linh");
  await ring(request, page, { from: "u1110" });
  await button(page, "Reject").click();
  await expect(page.getByText("Rejected")).toBeVisible();
  // Rings while the screen of the rejected call still shows its result, so the two screens overlap
  // in time.
  await ring(request, page, { phone: "0120000010" });
  await expect(page.getByText("Rejected")).toHaveCount(0);
  await expect(page.getByText("0120000010")).toBeVisible();
  await button(page, "Answer").click();
  // Three seconds later, the screen of the rejected call has closed, but the screen of this call must still be open.
  await expect(page.getByText(/^00:0[3-9]$/)).toBeVisible();
  await request.post("/sandbox/chat/hang-up", { data: { phone: "0120000010" } });
  await expect(page.getByText("Ended")).toBeVisible();
  expect(await countOpenDevices(page)).toBe(0);
});

test("a call continues without a connection to the chat service, and can be ended", async ({
  page,
  request,
  loginAs,
}) => {
  await watchCalls(page);
  await loginAs(page, "linh");
  await ring(request, page, { from: "u1110" });
  await button(page, "Answer").click();
  await expect.poll(() => getAudioEnergy(page)).toBeGreaterThan(0);
  await request.post("/sandbox/chat/settings", { data: { closed: true } });
  // The energy adds up over the call, so a higher value than this one proves that sound still
  // arrives after the connection to the service is gone.
  const before = await getAudioEnergy(page);
  await expect.poll(() => getAudioEnergy(page)).toBeGreaterThan(before);
  await button(page, "End call").click();
  await expect(page.getByText("Ended")).toBeVisible();
  expect(await countOpenDevices(page)).toBe(0);
  await request.post("/sandbox/chat/settings", { data: { closed: false } });
  // The call was ended while the service could not be reached, so its end can be recorded only
  // after the connection returns.
  await expect
    .poll(async () => (await (await request.get("/sandbox/chat/calls")).json()).calls.at(-1).endedAt)
    .toBeTruthy();
});

test("without the microphone permission, a message explains why there is no call", async ({
  browser,
  request,
  loginAs,
}) => {
  // Uses a context of its own without permissions, which the test must close itself.
  const context = await browser.newContext({ permissions: [] });
  const page = await context.newPage();
  await page.addInitScript(() => {
    // Fails with the error that browsers give when the user denies access. The replacement must be
    // in place before the page opens.
    navigator.mediaDevices.getUserMedia = async () => {
      throw new DOMException("Permission denied", "NotAllowedError");
    };
  });
  await loginAs(page, "linh");
  await openChat(page, "Phan Tuấn Kiệt");
  await button(page, "Voice call").click();
  const reason = page.getByText(/allow the microphone/);
  await expect(reason).toBeVisible();
  await button(page, "OK").click();
  await expect(button(page, "Voice call")).toBeVisible();
  // Rings once without a given caller and once from a phone number. Both times, the reason must
  // appear instead of a call that can be answered.
  for (const caller of [{}, { phone: "0120000010" }]) {
    await request.post("/sandbox/chat/ring", { data: { username: "linh", ...caller } });
    await expect(reason).toBeVisible();
    await expect(button(page, "Answer")).toBeHidden();
    await button(page, "OK").click();
  }
  const { calls, paidCalls } = await (await request.get("/sandbox/chat/calls")).json();
  // The sandbox keeps two lists of calls, and the last entry of each must hold the result that the
  // application reported.
  expect([calls.at(-1).status, paidCalls.at(-1).code]).toEqual([603, 702]);
  await context.close();
});

test("Back does not reject a call that rings while its screen is loading", async ({
  page,
  request,
  loginAs,
}) => {
  // Holds back the code of the chat screens from the start, so the call rings before its screen
  // can be shown.
  const releaseScreen = await holdRequests(page, /\/chatScreens-/);
  await loginAs(page, "linh");
  const home = page.getByRole("tab").first();
  await expect(home).toBeVisible();
  // Does not use ring, because that waits for the "Answer" button, which can't appear until the
  // screen is released.
  await startIncomingCall(request, {});
  // Shows that the incoming call has already taken over the page, so Escape is pressed while its
  // screen is loading.
  await expect(home).toBeHidden();
  await page.keyboard.press("Escape");
  releaseScreen();
  await expect(button(page, "Answer")).toBeVisible();
});
