/*
 * Checks what agents can send from the chat's attachment and sticker panels, and how these survive
 * failures, calls and notifications. Each test logs in, opens the chat with a colleague and works
 * through the visible controls; the result is then read from the colleague's page or from the
 * packets that the sandbox received. Failures are made by routes that abort or fake a response,
 * and a route is removed again before the step that should succeed. Incoming calls come from
 * `ring` and have to be ended with `hangUp` before the test returns to the chat.
 */
import { truncate, writeFile } from "node:fs/promises";
import type { APIRequestContext, Page } from "@playwright/test";
import { drawPng } from "../sandbox/media/draw";
import { VietnameseTextTable as texts } from "../src/languages/VietnameseTextTable";
import { expect, hangUp, ring, test, waitForText } from "./fixtures";

/**
 * Playwright ignores `exact` when the name is a pattern, so patterns here carry their own ^ and $
 * where the whole name matters.
 */
const button = (page: Page, name: string | RegExp) => page.getByRole("button", { name, exact: true });

async function openChat(page: Page, colleague: string) {
  await page.getByRole("tab", { name: "Tin nhắn" }).click();
  await page.getByText(colleague, { exact: true }).first().click();
  // The Attach button serves as the sign that the chat is ready for the next step.
  await expect(button(page, "Attach")).toBeVisible();
}

async function choose(
  page: Page,
  option: string,
  files: string | { name: string; mimeType: string; buffer: Buffer }[],
) {
  // The wait is started, but not awaited, before the click. Awaiting it here would block forever,
  // and starting it after the click could miss the event.
  const chooser = page.waitForEvent("filechooser");
  await button(page, option).click();
  await (await chooser).setFiles(files);
}

const photo = (name: string, colour: string) => {
  const drawing = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 40 30"><path fill="${colour}" d="M0 0h40v30H0z"/></svg>`;
  return { name, mimeType: "image/png", buffer: drawPng(drawing, 400) };
};

/** The messages of a kind that Linh has sent, as the chat service received them. */
async function getSentMessages(request: APIRequestContext, service: number) {
  const response = await request.get(`/sandbox/chat/packets?username=linh&service=${service}`);
  return (await response.json()).packets.map(({ body }: { body: object }) => body);
}
const sticker = 104;
const location = 113;

/**
 * Runs inside the browser, so it may use nothing but its argument. An image that is still loading
 * or has failed has a natural width of 0.
 */
const isLoaded = (picture: HTMLImageElement) => picture.naturalWidth > 0;

test("photos, a voice note, a drawing and a location reach a colleague", async ({
  page,
  browser,
  request,
  loginAs,
}) => {
  // A second context keeps Nam's cookies and storage apart from Linh's, so both can be logged in
  // at the same time.
  const context = await browser.newContext();
  const other = await context.newPage();
  await Promise.all([loginAs(page, "linh"), loginAs(other, "nam")]);
  // Closes the popup of Nam's account, which would cover the chat.
  await button(other, "Đóng").click();
  await Promise.all([openChat(page, "Phạm Hoài Nam"), openChat(other, "Trần Thùy Linh")]);
  await button(page, "Attach").click();

  await choose(page, "Gallery", [photo("desk.png", "teal"), photo("window.png", "coral")]);
  for (const name of ["desk.png", "window.png"]) {
    await expect(button(page, name)).toBeVisible();
    // The picture is checked on Nam's page, which proves that the upload can be downloaded again
    // and not just that Linh sees her own copy.
    await expect.poll(() => button(other, name).locator("img").evaluate(isLoaded)).toBe(true);
  }

  // The second click must not start the recording.
  await button(page, "Voice").dblclick();
  await button(page, "Start recording").click();
  // Waits for at least two seconds of sound, because the playback check below expects a total
  // length of 00:02 or more.
  await expect(page.getByText(/^00:0[2-9]$/)).toBeVisible();
  await button(page, "Stop recording").click();
  await button(page, "Send recording").click();
  await expect(page.getByText("00:00", { exact: true })).toBeVisible();
  // Matches a position of at least one second before the slash, such as 00:01/00:02, so the note
  // must really advance and not just show its length.
  const isPlaying = waitForText(other, /00:0[1-9]\/00:0[2-9]/);
  await button(other, /^Play: audio-record-.*\.\w+$/).click();
  await isPlaying;
  await button(page, "Close").click();

  await button(page, "Drawing").click();
  const canvas = page.getByLabel("Drawing area");
  // Drawn twice: the first drawing is cleared, so Done has to complain about an empty canvas, and
  // the second one is sent.
  const draw = () =>
    canvas.dragTo(canvas, { sourcePosition: { x: 100, y: 100 }, targetPosition: { x: 250, y: 300 } });
  await draw();
  await button(page, "Clear drawing").click();
  await button(page, "Done").click();
  await expect(page.getByText("You have not draw anything")).toBeVisible();
  await button(page, "OK").click();
  await draw();
  await button(page, "Done").click();
  await expect
    .poll(() =>
      button(other, /^sketch-draw-/)
        .locator("img")
        .evaluate(isLoaded),
    )
    .toBe(true);

  await page.context().setGeolocation({ latitude: 10.78, longitude: 106.7 });
  await button(page, "Location").click();
  await page.getByLabel("Address").fill("Nhà thờ Đức Bà");
  const map = page.getByLabel("Map").last();
  // Dragging the map 100 pixels to the left moves its centre to the east. The height stays at 200,
  // so the latitude must not change.
  await map.dragTo(map, { sourcePosition: { x: 200, y: 200 }, targetPosition: { x: 100, y: 200 } });
  await button(page, "Send").last().click();
  await expect(other.getByText("Nhà thờ Đức Bà")).toBeVisible();
  // With 3 digits, `closeTo` accepts a difference below 0.0005. The starting longitude 106.7 is
  // 0.002 away from 106.702, so the check fails if the drag had no effect on the position sent.
  const sentLocation = {
    addr: "Nhà thờ Đức Bà",
    long: expect.closeTo(106.702, 3),
    lat: expect.closeTo(10.78, 3),
  };
  // An array in `toMatchObject` must also have the same length, so this proves that exactly one
  // location was sent.
  expect(await getSentMessages(request, location)).toMatchObject([sentLocation]);
  await context.close();
});

test("a sticker pack is downloaded, used and removed", async ({ page, request, loginAs }) => {
  await loginAs(page, "linh");
  await openChat(page, "Phạm Hoài Nam");
  await button(page, "Sticker").click();
  await expect(button(page, "Sticker 5")).toBeVisible();
  const pack = page.getByRole("tab", { name: "Mèo Mướp" });
  await expect(pack).toBeHidden();

  await button(page, "Add stickers").click();
  await expect(page.getByText("Gấu Trúc")).toBeVisible();
  await page.getByPlaceholder("Search...").last().fill("meo");
  await expect(page.getByText("Gấu Trúc")).toBeHidden();
  await page.getByText("Mèo Mướp").click();
  const archive = "**/sticker/archives/*";
  // Without content the download itself is aborted; with content it succeeds but is no archive
  // that can be unpacked. Each case has its own message.
  for (const [content, sentence] of [
    [null, "Can't download sticker, please try again later"],
    ["no archive", "Can't extract sticker, please try again later"],
  ] as const) {
    await page.route(archive, (route) => (content ? route.fulfill({ body: content }) : route.abort()));
    await button(page, "Download").click();
    await expect(page.getByText(sentence)).toBeVisible();
    await button(page, "OK").click();
    // Removes the route before the next round adds its own, and before the download below that has
    // to reach the sandbox.
    await page.unroute(archive);
  }
  await button(page, "Download").click();
  await expect(button(page, "Remove")).toBeVisible();
  await page.keyboard.press("Escape");
  await page.keyboard.press("Escape");
  await pack.click();
  await button(page, "Sticker 2").click();
  // Sticker 2 of the pack with `catId` 2 becomes 002.png in the folder 2. The packet arrives some
  // time after the click, hence the poll.
  await expect
    .poll(() => getSentMessages(request, sticker))
    .toMatchObject([{ catId: 2, imgName: "002.png", url: expect.stringMatching(/\/2\/002\.png$/) }]);

  // The pack is stored on the device, so it is still there after a reload.
  await page.reload();
  await openChat(page, "Phạm Hoài Nam");
  await button(page, "Sticker").click();
  await expect(pack).toBeVisible();
  await button(page, "Add stickers").click();
  await button(page, "Remove: Mèo Mướp").click();
  await button(page, "OK").click();
  await expect(button(page, "Remove: Mèo Mướp")).toBeHidden();
  await page.keyboard.press("Escape");
  await expect(pack).toBeHidden();
});

test("a file that is too large is rejected, and Back asks before it discards a voice note", async ({
  page,
  request,
  loginAs,
}, testInfo) => {
  await loginAs(page, "linh");
  await openChat(page, "Phạm Hoài Nam");
  await button(page, "Attach").click();
  // The browser reads this file from the disk. If the test passed 20 MB of data to the page, the page would be blocked
  // until its connection times out.
  const path = testInfo.outputPath("all.zip");
  // `truncate` needs an existing file, so an empty one is written first. It is then stretched to
  // 20,000,001 bytes, one more than 20 million, without that much data being built in memory.
  await writeFile(path, "");
  await truncate(path, 20_000_001);
  await choose(page, "File", path);
  await expect(page.getByText("File size can' be bigger than 20 MB")).toBeVisible();
  await button(page, "OK").click();
  await expect(page.getByText("all.zip")).toBeHidden();
  const upload = "**/api/uploadmessagefile";
  await page.route(upload, (route) => route.abort());
  await choose(page, "File", [{ name: "lost.csv", mimeType: "text/csv", buffer: Buffer.from("a,b") }]);
  // An upload that fails leaves its message in the chat with an error mark, unlike the file above,
  // which is refused before it gets there.
  await expect(page.getByRole("img", { name: "Error" })).toBeVisible();
  await page.unroute(upload);
  // Shrinks the same file to 3,000,000 bytes, so the name that was refused before is now accepted.
  await truncate(path, 3_000_000);
  await choose(page, "File", path);
  // The text of neighbouring elements is joined without a space, which is why the name and the
  // size run together.
  await expect(page.locator("body")).toContainText("all.zip3 MB");

  await button(page, "Voice").click();
  await button(page, "Start recording").click();
  // One second must have been recorded, so that Escape has something to discard.
  await expect(page.getByText(/^00:0[1-9]$/)).toBeVisible();
  await page.keyboard.press("Escape");
  await expect(page.getByText("Are you sure to discard recorded audio?")).toBeVisible();
  await button(page, "Cancel").click();
  // Cancel has to leave the recording running: the Stop button is shown only if it was not ended.
  await expect(button(page, "Stop recording")).toBeVisible();
  // A press on a notification would also discard the voice note. So the same dialog opens before the notification's
  // screen.
  const notice = { username: "linh", title: "Lời mời mới", data: { type: 4, job: { id: 207 } } };
  await request.post("/sandbox/notice", { data: notice });
  await button(page, notice.title).click();
  await button(page, "OK").click();
  await expect(page.getByText("Nhận đơn quà biếu cuối năm")).toBeVisible();
});

test("a voice note does not start if the microphone is allowed only after a customer's call rings", async ({
  page,
  request,
  loginAs,
}) => {
  // Delays the first microphone permission until the test runs `allow()`.
  await page.addInitScript(() => {
    const { mediaDevices } = navigator;
    const open = mediaDevices.getUserMedia.bind(mediaDevices);
    mediaDevices.getUserMedia = async (wanted) => {
      // Puts the browser's own function back at once, so just the first request for the microphone
      // is delayed.
      mediaDevices.getUserMedia = open;
      const microphone = await open(wanted);
      // The microphone is already open here, but the app does not get it until `allow` runs. Both
      // are put on `window` so that the test can reach them.
      await new Promise<void>((resolve) => Object.assign(window, { allow: resolve, microphone }));
      return microphone;
    };
  });
  await loginAs(page, "linh");
  await openChat(page, "Phạm Hoài Nam");
  await button(page, "Attach").click();
  await button(page, "Voice").click();
  await button(page, "Start recording").click();
  // Once this value exists, the app has asked for the microphone and is waiting. Ringing earlier
  // would not test a permission that comes too late.
  await page.waitForFunction("window.microphone");
  const call = await ring(request, { from: "0901234567", name: "Chị Sen" });
  const answer = button(page, texts.CALL_CENTER_CALLIN_INFORMATION_BUTTON_ANSWER_TEXT);
  await expect(answer).toBeVisible();
  await page.evaluate("allow()");
  // The app receives the microphone while the call is ringing and must stop it. A track that is
  // still live would mean that the voice note kept recording.
  await page.waitForFunction("microphone.getTracks().every(({ readyState }) => readyState === 'ended')");
  await expect(answer).toBeVisible();
  await hangUp(request, call);
  await button(page, texts.SPOKEN_BACK_TEXT).click();
  await expect(button(page, "Start recording")).toBeVisible();
});

test("a chat's gallery shows the same picture after a customer's call", async ({
  page,
  request,
  loginAs,
}) => {
  // The same picture is sent three times, so neither its name nor its look tells which one the
  // gallery shows; only the position does.
  for (const file of ["ban-lam-viec.png", "ban-lam-viec.png", "ban-lam-viec.png"]) {
    await request.post("/sandbox/chat/say", { data: { from: "nam", to: "linh", file } });
  }
  await loginAs(page, "linh");
  await openChat(page, "Phạm Hoài Nam");
  // The last button in page order is the gallery's first picture, so one press on Next leads to
  // 2/3.
  await button(page, "ban-lam-viec.png").last().click();
  await expect(page.getByText("1/3")).toBeVisible();
  await button(page, "Next").click();
  const call = await ring(request, { from: "0901234567", name: "Chị Sen" });
  // The call has to cover the gallery; otherwise finding 2/3 afterwards would prove nothing about
  // restoring it.
  await expect(page.getByText("2/3")).toBeHidden();
  await hangUp(request, call);
  await button(page, texts.SPOKEN_BACK_TEXT).click();
  await expect(page.getByText("2/3")).toBeVisible();
  // The counter could be right while the gallery is scrolled to another picture, so the middle one
  // of the three must also be in view.
  await expect(page.getByRole("img", { name: "ban-lam-viec.png" }).nth(1)).toBeInViewport();
});
