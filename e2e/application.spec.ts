/*
 * Takes an applicant through the whole form in a real browser, from the first field to the
 * approved account. The helpers fill in the steps, and the test calls them in the order of the
 * form, pressing Continue in between. The `/sandbox` endpoints of the test server replace a reply
 * with an error, approve the application and return the requests that were received. The final
 * checks compare those requests with what was typed and chosen.
 */
import { writeFile } from "node:fs/promises";
import type { Page } from "@playwright/test";
import { VietnameseTextTable as texts } from "../src/languages/VietnameseTextTable";
import { expect, test, waitForPushConnection } from "./fixtures";

type FilePayload = Awaited<ReturnType<typeof takePhoto>>;

/**
 * Without `exact`, Playwright matches any part of the name, so the title of a field would also
 * find a button named "title: value".
 */
const button = (page: Page, name: string) => page.getByRole("button", { name, exact: true });

/**
 * Makes a real JPEG, so that the form can decode it. The height is fixed at 2200, and the callers
 * choose the width.
 */
async function takePhoto(page: Page, width: number) {
  // The callback runs in the browser and cannot see variables of this file, so the width is passed
  // as an argument.
  const dataUrl = await page.evaluate((width) => {
    const canvas = document.createElement("canvas");
    canvas.width = width;
    canvas.height = 2200;
    canvas.getContext("2d")?.fillRect(100, 100, 2000, 1000);
    return canvas.toDataURL("image/jpeg");
  }, width);
  // A data URL has the form `data:image/jpeg;base64,...`, so the content of the file follows the
  // comma.
  const buffer = Buffer.from(dataUrl.split(",")[1] ?? "", "base64");
  return { name: "IMG 0815.jpg", mimeType: "image/jpeg", buffer };
}

/**
 * A string is the path of a file on disk, while a payload is handed over from memory.
 */
async function chooseFile(page: Page, opener: string, source: string, file: FilePayload | string) {
  await button(page, opener).click();
  // Waiting starts before the click, because the event could otherwise fire while nothing listens
  // for it.
  const [chooser] = await Promise.all([page.waitForEvent("filechooser"), button(page, source).click()]);
  await chooser.setFiles(file);
}

const choosePhoto = async (page: Page, opener: string, source: string, width: number) =>
  chooseFile(page, opener, source, await takePhoto(page, width));

/**
 * Fills in the first step. No gender is chosen here, although the test expects `gender: 2` in the
 * request, so that value comes from the form's preset.
 */
async function fillBasicInformation(page: Page, email: string) {
  await page.getByLabel(texts.APPLICATION_FORM_REFERRER_TITLE_TEXT).fill("1001");
  await page.getByLabel(texts.APPLICATION_FORM_FACEBOOK_TITLE_TEXT).fill("https://social.example/thao");
  await page.getByLabel(texts.APPLICATION_FORM_FULLNAME_TITLE_TEXT).fill("Lê Thu Thảo");
  await page.getByLabel(texts.APPLICATION_FORM_IDENTITY_NUMBER_TITLE_TEXT).fill("001199012345");
  await page.getByLabel(texts.APPLICATION_FORM_EMAIL_TITLE_TEXT).fill(email);
  await button(page, texts.APPLICATION_FORM_CITY_TITLE_TEXT).click();
  await page.getByText("Hà Nội", { exact: true }).click();
  await button(page, texts.APPLICATION_FORM_BIRTHDAY_TITLE_TEXT).click();
  const birthday = page.getByLabel(texts.SPOKEN_DATE_TEXT, { exact: true });
  const done = button(page, texts.DATE_PICKER_DONE_BUTTON_TITLE_TEXT);
  // With these birthdays the applicant is too young or too old. The picker stays open and does not change the date.
  for (const date of ["2024-02-03", "1950-02-03"]) {
    await birthday.fill(date);
    await done.click();
    await expect(birthday).toHaveValue(date);
  }
  await birthday.fill("1999-02-03");
  await done.click();
  // Once a date is chosen, the button's name includes it, so the exact title alone no longer finds
  // the button.
  const chosenBirthday = button(page, `${texts.APPLICATION_FORM_BIRTHDAY_TITLE_TEXT}: 1999-02-03`);
  await expect(chosenBirthday).toHaveText("1999-02-03");
  // When opened again, the picker has to start with the chosen date. Cancel then closes it.
  await chosenBirthday.click();
  await expect(birthday).toHaveValue("1999-02-03");
  await button(page, texts.DATE_PICKER_CANCEL_BUTTON_TITLE_TEXT).click();
  await expect(birthday).toBeHidden();
}

async function fillAdvancedInformation(page: Page) {
  await choosePhoto(
    page,
    texts.APPLICATION_FORM_SELECT_PERSONAL_PICTURE_ACTION_SHEET_TITLE_TEXT,
    texts.APPLICATION_FORM_SELECT_PERSONAL_PICTURE_ACTION_SHEET_OPTION_CAMERA_TEXT,
    800,
  );
  // Pressing a question opens a sheet whose options are buttons, so the question has to be pressed
  // before its answer.
  for (const [question, answer] of [
    [
      texts.APPLICATION_FORM_EXPERIENCE_TITLE_TEXT,
      texts.APPLICATION_FORM_SELECT_EXPERIENCE_ACTION_SHEET_OPTION_NOTHING_TEXT,
    ],
    [
      texts.APPLICATION_FORM_INTENDED_WORKING_TIME_PER_DAY_TITLE_TEXT,
      texts.APPLICATION_FORM_SELECT_INTENDED_WORKING_TIME_PER_DAY_ACTION_SHEET_OPTION_OVER_5H_TEXT,
    ],
    [
      texts.APPLICATION_FORM_EXPECTED_INCOME_PER_MONTH_TITLE_TEXT,
      texts.APPLICATION_FORM_SELECT_EXPECTED_INCOME_PER_MONTH_ACTION_SHEET_OPTION_5M_TO_12M_TEXT,
    ],
  ] as const) {
    await button(page, question).click();
    await button(page, answer).click();
  }
}

const videoTitle = texts.APPLICATION_FORM_VIDEO_CASTING_DEMO_TITLE_TEXT;

/** Chooses a video that is larger than a picture may be. */
async function chooseLargeVideo(page: Page) {
  const gallery = texts.APPLICATION_FORM_VIDEO_CASTING_DEMO_ACTION_SHEET_OPTION_GALLERY_TEXT;
  const video = test.info().outputPath("casting.mp4");
  // The file consists of zeros and cannot be played. Its size of 21 MiB and its name are what this
  // step needs.
  await writeFile(video, Buffer.alloc(21 * 1024 * 1024));
  await chooseFile(page, videoTitle, gallery, video);
  await expect(button(page, texts.SPOKEN_PLAY_TEXT)).toBeVisible();
}

/**
 * Records a new video in place of the one from the gallery, through the same field.
 */
async function recordVideo(page: Page) {
  await button(page, videoTitle).click();
  await button(page, texts.APPLICATION_FORM_VIDEO_CASTING_DEMO_ACTION_SHEET_OPTION_CAMERA_TEXT).click();
  await button(page, texts.SPOKEN_START_RECORDING_TEXT).click();
  // Waits until the timer has left 00:00, so that the recording is not empty when it is stopped.
  await expect(page.getByText(/^00:0[1-9]$/)).toBeVisible();
  await button(page, texts.SPOKEN_STOP_RECORDING_TEXT).click();
  await button(page, texts.SPOKEN_USE_RECORDING_TEXT).click();
}

test("an agent applies, is verified and gets access to the jobs", async ({ page, request, loginAs }) => {
  // The wait is set up before the login, because the connection may already open while the login
  // is running.
  const pushConnected = waitForPushConnection(page);
  await loginAs(page, "thao");
  await pushConnected;
  const next = button(page, texts.APPLICATION_FORM_CONTINUE_BUTTON_TITLE_TEXT);
  const submit = button(page, texts.APPLICATION_FORM_SUBMIT_BUTTON_TITLE_TEXT);
  const countUploads = async () =>
    (await (await request.get("/sandbox/received?path=/file")).json()).requests.length;

  await fillBasicInformation(page, "linh@example.com");
  // The second click must not press Continue again: the next step has just opened, and is still empty. Its heading gets
  // the focus.
  await next.dblclick();
  await expect(page.getByRole("heading")).toBeFocused();
  await fillAdvancedInformation(page);
  await next.click();
  const front = texts.APPLICATION_FORM_IDENTITY_FRONT_IMAGE_TITLE_TEXT;
  const gallery = texts.APPLICATION_FORM_SELECT_IDENTITY_FRONT_IMAGE_ACTION_SHEET_OPTION_GALLERY_TEXT;
  // The name and the type claim a JPEG, but the bytes are plain text, so the error appears only if
  // the form really tries to read the picture.
  const invalidPicture = {
    name: "card.jpg",
    mimeType: "image/jpeg",
    buffer: Buffer.from("My identity card"),
  };
  await chooseFile(page, front, gallery, invalidPicture);
  await expect(page.getByText(texts.ALERT_MESSAGE_ERROR_GENERAL_TEXT)).toBeVisible();
  await button(page, texts.ALERT_OK_BUTTON_TITLE_TEXT).click();
  for (const [side, width] of [
    // Scaled down before the upload.
    [front, 3300],
    [texts.APPLICATION_FORM_IDENTITY_BACK_IMAGE_TITLE_TEXT, 1000],
  ] as const) {
    // The gallery option has the same text for both sides, so the constant of the front side also
    // serves the back.
    await choosePhoto(page, side, gallery, width);
    const chosen = button(page, `${side}: ${texts.SPOKEN_CHANGE_PICTURE_TEXT}`);
    // The preview shows that the picture has been accepted, so the test does not move on while it
    // is still being processed.
    await expect(chosen.locator("img[src^='blob:']")).toBeAttached();
  }
  await next.click();
  await button(page, texts.APPLICATION_FORM_SHOW_EXAMPLE_VIDEO_BUTTON_TITLE_TEXT).click();
  await expect(page.locator("video")).toHaveAttribute("src", /example_casting_video/);
  await button(page, texts.SPOKEN_CLOSE_TEXT).click();
  await chooseLargeVideo(page);
  await recordVideo(page);

  // The server responds that the e-mail address is taken. The form returns to the field of the address, and keeps all
  // other input.
  await request.post("/sandbox/faults", {
    data: { path: "/kyc", reply: { success: false, code: 3 }, count: 1 },
  });
  // The fault replaces one reply. If the double click sent two requests, the second would get past
  // the fault and be accepted.
  await submit.dblclick();
  await expect(page.getByText(texts.APPLICATION_FORM_UPDATE_KYC_ERROR_EMAIL_TEXT)).toBeVisible();
  await button(page, texts.ALERT_OK_BUTTON_TITLE_TEXT).click();
  await page.getByLabel(texts.APPLICATION_FORM_EMAIL_TITLE_TEXT).fill("thao.le@example.com");
  // The form has four steps. The error led back to the first, so three presses reach the last,
  // provided that the other steps kept their input.
  for (let step = 0; step < 3; step++) await next.click();
  await submit.click();
  await expect(page.getByText(texts.APPLICATION_FORM_UPDATE_KYC_SUCCESS_TEXT)).toBeVisible();
  await button(page, texts.ALERT_OK_BUTTON_TITLE_TEXT).click();
  await expect(page.getByText(texts.APPLICATION_UNVERIFIED_PENDING_MESSAGE_TEXT)).toBeVisible();
  // Three pictures and one video make four uploads. The second submission must not upload them
  // again, and neither the invalid picture nor the replaced gallery video may be counted.
  expect(await countUploads()).toBe(4);

  // Takes the last request, because the rejected submission went to the same path with the old
  // e-mail address.
  const [{ body }] = (await (await request.get("/sandbox/received?path=/kyc")).json()).requests.slice(-1);
  // The files arrive as URLs that the test cannot predict, so they are checked separately. The
  // remaining answers have to match exactly, and an additional field would fail the test.
  const { personal_photo, identity_front, identity_back, video_demo, ...answers } = body;
  expect(answers).toEqual({
    referrer: "1001",
    fb: "https://social.example/thao",
    gender: 2,
    fullname: "Lê Thu Thảo",
    city: "Hà Nội",
    identity: "001199012345",
    birthday: "1999-02-03",
    email: "thao.le@example.com",
    experiences: "nothing",
    hourperday: "over_5h",
    expected_income: "5m_to_12m",
  });
  // Loads the uploaded pictures back and decodes them. The width of 3300 has become 2200, while
  // 800 and 1000 are unchanged.
  const widths = await page.evaluate(
    (urls) =>
      Promise.all(urls.map(async (url) => (await createImageBitmap(await (await fetch(url)).blob())).width)),
    [personal_photo, identity_front, identity_back],
  );
  expect(widths).toEqual([800, 2200, 1000]);
  const video = await request.get(video_demo);
  expect(video.headers()["content-type"]).toMatch(/^video\/(mp4|webm)$/);

  // The page is not reloaded after the approval, so the message and then the tabs have to appear
  // through a live update.
  await request.post("/sandbox/applications", { data: { username: "thao", verified: true } });
  await page.getByRole("button", { name: "Hồ sơ của bạn đã được duyệt" }).click();
  await expect(page.getByRole("tab", { name: texts.TELESALE_TABS_TITLE_HOME_TEXT })).toBeVisible();
});
