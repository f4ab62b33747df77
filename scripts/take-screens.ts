/**
 * Takes screenshots of the most used screens of an exported web build, and combines them in docs/screens.png. Takes
 * more than a minute.
 *
 * Usage: npm run screens [-- FOLDER]. FOLDER defaults to the last build of npm test.
 */
import { join } from "node:path";
import type { Page } from "@playwright/test";
import { passChecks } from "../e2e/passChecks";
import { EnglishTextTable } from "../src/languages/EnglishTextTable";
import { VietnameseTextTable as texts } from "../src/languages/VietnameseTextTable";
import { type BuiltApplication, withBuiltApplication } from "./builtApplication";

const job = "Giới thiệu gói bảo hiểm gia đình";
/**
 * A string also matches buttons whose name merely contains it. Playwright refuses to click when
 * several elements match, so the first is taken.
 */
const button = (page: Page, name: string | RegExp) => page.getByRole("button", { name }).first();
const tab = (page: Page, name: string) => page.getByRole("tab", { name, exact: true });

/**
 * The steps from an opened page to the screen to be pictured. The result is ignored, so a visit
 * may return whatever its last click or request gives.
 */
type Visit = (page: Page) => Promise<unknown>;

/**
 * Returns a visit instead of running it, because the table of visits is built before any page
 * exists.
 */
const openFromMenu =
  (entry: string): Visit =>
  async (page) => {
    await tab(page, texts.TELESALE_TABS_TITLE_MORE_TEXT).click();
    await button(page, entry).click();
  };

const openChat: Visit = async (page) => {
  await tab(page, texts.TELESALE_TABS_TITLE_MESSAGE_TEXT).click();
  await page.getByText("Phan Tuấn Kiệt").first().click();
};

/** Opens each screen from the home tab. The keys are the captions of the screenshots. */
const visits: Record<string, Visit> = {
  Home: async () => {},
  "A job": (page) =>
    tab(page, texts.TELESALE_TABS_TITLE_JOB_TEXT)
      .click()
      .then(() => page.getByText("Tư vấn niềng răng trong suốt").click()),
  "Calling for a job": async (page) => {
    await page.getByText(job).first().click();
    await passChecks(page);
  },
  "Past calls": openFromMenu(texts.TELESALE_TABS_MORE_BUTTON_CALL_LOGS_TEXT),
  "A customer calls": (page) =>
    page.request.post("/sandbox/ring", { data: { username: "linh", from: "0120000007", name: "Chị Sen" } }),
  Conversations: (page) => tab(page, texts.TELESALE_TABS_TITLE_MESSAGE_TEXT).click(),
  "A chat": openChat,
  "A colleague calls": (page) =>
    page.request.post("/sandbox/chat/ring", { data: { username: "linh", media: "voice" } }),
  "A team": (page) => tab(page, texts.TELESALE_TABS_TITLE_TEAM_TEXT).click(),
  Feed: (page) => button(page, texts.TELESALE_INTRANET_FEED_LIST_TITLE_TEXT).click(),
  Transactions: openFromMenu(texts.TELESALE_TABS_MORE_BUTTON_TRANSACTION_TEXT),
  Notifications: openFromMenu(texts.TELESALE_TABS_MORE_BUTTON_NOTIFICATION_TEXT),
};

type Picture = [caption: string, image: Buffer];

/**
 * Waits 4.5 seconds in total for each picture, which makes 63 seconds for the 14 pictures.
 */
async function takePicture(caption: string, page: Page, visit: Visit): Promise<Picture> {
  console.log(caption);
  // Gives the application time to connect and to load all images.
  await page.waitForTimeout(3000);
  await visit(page);
  // A visit ends with its last click or request, which does not wait for the new screen to be
  // drawn.
  await page.waitForTimeout(1500);
  return [caption, await page.screenshot()];
}

async function takeAllPictures({ newPage, openAs }: BuiltApplication): Promise<Picture[]> {
  // Stays open after its picture, because its request client also resets the servers before each
  // visit.
  const login = await newPage();
  // Opening the address is the visit itself here, so the first wait passes on a blank page and
  // only the second one gives the login time to load.
  const pictures = [await takePicture("Login", login, (page) => page.goto("/"))];
  for (const [caption, visit] of Object.entries(visits)) {
    // Resets the local servers, because a call that still rings would cover the next screen.
    await login.request.post("/sandbox/reset");
    // Pictures are taken one after another, since the pages share the servers that are reset. The
    // account must be linh, because the visits that let a call come in address this username.
    pictures.push(await takePicture(caption, await openAs("linh"), visit));
  }
  // The page is opened in English, so the tab has to be found by its English title. No reset comes
  // before this picture, so the last entry of the visits must not leave a call ringing.
  const account: Visit = (page) => tab(page, EnglishTextTable.TELESALE_TABS_TITLE_MORE_TEXT).click();
  pictures.push(await takePicture("Account, in English", await openAs("linh", "en"), account));
  return pictures;
}

withBuiltApplication(async (application) => {
  const pictures = await takeAllPictures(application);
  // The width sets the size of the pictures: seven columns with gaps and margins of 16 leave 196
  // pixels for each. The height is only a start, because the full page is captured.
  const sheet = await application.browser.newPage({ viewport: { width: 1500, height: 100 } });
  // Embeds the screenshot as a data URL, so that the sheet needs neither files nor a server.
  const figure = ([caption, image]: Picture) =>
    `<figure><img src="data:image/png;base64,${image.toString("base64")}"><figcaption>${caption}</figcaption></figure>`;
  await sheet.setContent(`<style>
    body { margin: 16px; display: grid; grid-template-columns: repeat(7, 1fr); gap: 16px; background: #CCC; font: 16px sans-serif }
    figure { margin: 0; text-align: center }
    img { width: 100%; margin-bottom: 4px }
  </style>${pictures.map(figure).join("")}`);
  // The path starts from the folder of this script, so the result does not depend on the working
  // directory.
  await sheet.screenshot({ path: join(__dirname, "../docs/screens.png"), fullPage: true });
});
