/*
 * Checks that the chat recovers from a rejected login, a dropped connection and failed downloads.
 * The tests steer a sandbox chat service through its own HTTP routes: a posted fault waits for the
 * next login, a posted drop ends the connection, and a posted message appears in Linh's chat. A
 * fault therefore has to be in place before the step that triggers the login. The browser's own
 * network is broken separately, with aborted routes and offline mode.
 */
import type { Page } from "@playwright/test";
import { expect, test, waitForText } from "./fixtures";

const button = (page: Page, name: string) => page.getByRole("button", { name, exact: true });
const colleague = "Phạm Hoài Nam";
/**
 * Faults are aimed at this service number, and the login count in the last test filters packets by
 * it.
 */
const authenticate = 179;

const openMessages = (page: Page) => page.getByRole("tab", { name: "Tin nhắn" }).click();

test("a login that the chat service rejects is reported, and can be retried", async ({
  page,
  request,
  loginAs,
}) => {
  // The reply is a lone brace, which cannot be parsed as JSON. A count of 1 spoils one login, so
  // the retry gets a normal reply.
  const rejectNextLogin = () =>
    request.post("/sandbox/chat/faults", { data: { service: authenticate, reply: "{", count: 1 } });
  await rejectNextLogin();
  await loginAs(page, "linh");
  await openMessages(page);
  await expect(page.getByText("Diconnected")).toBeVisible();
  await button(page, "Reconnect").click();
  await page.getByText(colleague, { exact: true }).first().click();
  await expect(button(page, "Attach")).toBeVisible();

  // A login after a reconnect can be retried, too: the service closes the connection, and rejects the next login.
  await rejectNextLogin();
  await request.post("/sandbox/chat/drop");
  const reconnect = button(page, "Reconnect").last();
  await reconnect.waitFor();
  // The wait starts before the click, so a message that shows only briefly is not missed. The
  // capital C keeps "Diconnected" from matching.
  const reconnected = waitForText(page, /\bConnected/);
  await reconnect.click();
  await reconnected;
});

test("pictures and stickers that failed to load are loaded after a reconnect", async ({
  page,
  context,
  request,
  loginAs,
}) => {
  const say = (message: object) =>
    request.post("/sandbox/chat/say", { data: { from: "nam", to: "linh", ...message } });
  await say({ file: "ban-lam-viec.png" });
  await say({ sticker: [1, 7] });
  const files = /ban-lam-viec\.png|007\.png/;
  let failedDownloads = 0;
  await page.route(files, (route) => {
    failedDownloads += 1;
    return route.abort();
  });
  await loginAs(page, "linh");
  await openMessages(page);
  await page.getByText(colleague, { exact: true }).first().click();
  // Going offline before the downloads were tried would leave nothing to repair, so at least two
  // must have been aborted first.
  await expect.poll(() => failedDownloads).toBeGreaterThan(1);

  await context.setOffline(true);
  // The block is lifted while the browser is offline. Lifted later, it could also abort the
  // downloads that follow the reconnect.
  await page.unroute(files);
  await context.setOffline(false);
  for (const name of ["ban-lam-viec", "007"]) {
    const picture = page.locator(`img[src*="${name}.png"]`);
    await expect
      .poll(() => picture.evaluate((image: HTMLImageElement) => image.naturalWidth))
      .toBeGreaterThan(0);
  }
});

test("a message that is sent before the agent is logged in again stays in the text field", async ({
  page,
  request,
  loginAs,
}) => {
  await loginAs(page, "linh");
  await openMessages(page);
  await page.getByText(colleague, { exact: true }).first().click();
  const field = page.getByRole("textbox", { name: "Enter text..." });
  await field.fill("Em ơi");
  const logins = async () => {
    const reply = await request.get(`/sandbox/chat/packets?service=${authenticate}`);
    return (await reply.json()).packets.length;
  };
  const before = await logins();
  await request.post("/sandbox/chat/faults", { data: { service: authenticate, delay: 3000, count: 1 } });
  await request.post("/sandbox/chat/drop");
  // A higher count means that the new login has reached the service, whose answer is held back for
  // 3000 ms. Send has to be pressed within that time.
  await expect.poll(logins).toBeGreaterThan(before);
  await button(page, "Send").click();
  await expect(page.getByText("Can't send message, please try again later.")).toBeVisible();
  await button(page, "OK").click();
  await expect(field).toHaveValue("Em ơi");
});
