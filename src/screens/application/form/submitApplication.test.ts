/*
 * Tests the submission of an application against a sandbox server. Each test logs in, may prepare
 * a faulty reply for one path, submits, and then checks both the result and the requests that the
 * sandbox received. The exact request counts only hold if every test starts with an empty record.
 */
import { EnglishTextTable as texts } from "../../../languages/EnglishTextTable";
import { prepareSandbox } from "../../../testing/sandbox";
import { emptyApplication } from "./kycApplication";
import { submitApplication } from "./submitApplication";

const sandbox = prepareSandbox();

/**
 * The content of the data URI is the file name itself, so a test can download an upload and tell
 * which file it was.
 */
const createFile = (name: string) => ({ uri: `data:,${name}`, mimeType: "image/jpeg", name, size: 7 });

/**
 * Every call creates new file objects. This matters because uploaded URLs are remembered per
 * object: a shared file would be skipped in later tests and their upload counts would be wrong.
 */
const createApplication = () => ({
  ...emptyApplication,
  referrer: "1001",
  facebook: "https://social.example/thao",
  gender: 1,
  fullname: "Lê Thu Thảo",
  city: "Hà Nội",
  identityNumber: "001199012345",
  birthday: "1999-02-03",
  email: "thao.le@example.com",
  experience: "nothing",
  intendedWorkingTimePerDay: "2h_to_5h",
  expectedIncomePerMonth: "over_12m",
  identityCardFrontImage: createFile("front.jpg"),
  identityCardBackImage: createFile("back.jpg"),
  personalPicture: createFile("portrait.jpg"),
  videoCastingDemo: { ...createFile("video.webm"), mimeType: "video/webm" },
});

/**
 * Counts all upload requests received so far in the test, including those that were answered with
 * a fault.
 */
const countUploads = async () => (await sandbox.received("/file")).length;

test("uploads the four files one by one and sends the application with their URLs", async () => {
  const progress: string[] = [];
  const kyc = await submitApplication(await sandbox.login("thao"), createApplication(), texts, (text) =>
    progress.push(text),
  );
  expect(kyc).toMatchObject({ id: expect.anything(), verified: null });
  expect(progress).toEqual([
    "Uploading Files... (1/4)",
    "Uploading Files... (2/4)",
    "Uploading Files... (3/4)",
    "Uploading Files... (4/4)",
    "Updating Information...",
  ]);
  const [{ body }] = await sandbox.received("/kyc");
  // Only checks that the value looks like a URL. Swapped URLs would still pass here, which is why
  // the contents are downloaded below.
  const anyUrl = expect.stringMatching(/^http/);
  expect(body).toEqual({
    referrer: "1001",
    fb: "https://social.example/thao",
    gender: 1,
    fullname: "Lê Thu Thảo",
    city: "Hà Nội",
    identity: "001199012345",
    birthday: "1999-02-03",
    email: "thao.le@example.com",
    personal_photo: anyUrl,
    experiences: "nothing",
    hourperday: "2h_to_5h",
    expected_income: "over_12m",
    identity_front: anyUrl,
    identity_back: anyUrl,
    video_demo: anyUrl,
  });
  // Listed in upload order, so the contents must come back as front, back, portrait and video.
  const urls = [body.identity_front, body.identity_back, body.personal_photo, body.video_demo];
  const contents = await Promise.all(urls.map(async (url) => (await fetch(url)).text()));
  expect(contents).toEqual(["front.jpg", "back.jpg", "portrait.jpg", "video.webm"]);
  // The video is the only file with a different MIME type, so this shows that the type of the file
  // is kept and not replaced by a common one.
  expect((await fetch(body.video_demo)).headers.get("Content-Type")).toBe("video/webm");
});

test("a retry uploads only the files that are not stored yet or were picked again", async () => {
  const session = await sandbox.login("thao");
  const application = createApplication();
  // Submits the same application object each time, so the files keep their identity between
  // attempts and the remembered URLs can be found.
  const submit = () => submitApplication(session, application, texts, () => {});

  // The first attempt loses its connection at the front image and stops there, which makes one
  // upload request.
  await sandbox.control("faults", { path: "/file", disconnect: true, count: 1 });
  await expect(submit()).rejects.toMatchObject({
    textKey: "APPLICATION_FORM_UPLOAD_IDENTITY_CARD_FRONT_IMAGE_ERROR_TEXT",
  });
  expect(await countUploads()).toBe(1);
  // A lost connection is not a refusal by the server, so nothing goes to the diagnostic log.
  expect(await sandbox.received("/log")).toEqual([]);

  // In the second attempt all four files are uploaded, as none was stored before: 1 + 4 = 5. Only
  // the final request is refused.
  await sandbox.control("faults", { path: "/kyc", reply: { success: false, code: 4 }, count: 1 });
  await expect(submit()).rejects.toMatchObject({ textKey: "APPLICATION_FORM_UPDATE_KYC_ERROR_PHONE_TEXT" });
  expect(await countUploads()).toBe(5);

  // Same name and content, but a new object, so it counts as picked again. The other three are
  // skipped: 5 + 1 = 6.
  application.identityCardBackImage = createFile("back.jpg");
  await submit();
  expect(await countUploads()).toBe(6);
});

// The front image is missing from this table because the tests with a faulty `/file` reply cover
// its error text.
test.each([
  ["identityCardBackImage", "APPLICATION_FORM_UPLOAD_IDENTITY_CARD_BACK_IMAGE_ERROR_TEXT"],
  ["personalPicture", "APPLICATION_FORM_UPLOAD_PERSONAL_PICTURE_IMAGE_ERROR_TEXT"],
  ["videoCastingDemo", "APPLICATION_FORM_UPLOAD_VIDEO_CASTING_DEMO_ERROR_TEXT"],
])("the error text names the file that cannot be uploaded: %s", async (field, textKey) => {
  // A null file fails when its turn comes, so the files before it are still uploaded; for the
  // video these are three.
  const application = { ...createApplication(), [field]: null };
  const submission = submitApplication(await sandbox.login("thao"), application, texts, () => {});
  await expect(submission).rejects.toMatchObject({ textKey });
});

test("a rejected upload stops the submission and is reported to the diagnostic log", async () => {
  const session = await sandbox.login("thao");
  // The reply contains a file URL despite its failure status, so the test also shows that a URL
  // alone does not count as success.
  const reply = { status: 0, file: "http://localhost/half" };
  await sandbox.control("faults", { path: "/file", reply, count: 1 });
  await expect(submitApplication(session, createApplication(), texts, () => {})).rejects.toMatchObject({
    textKey: "APPLICATION_FORM_UPLOAD_IDENTITY_CARD_FRONT_IMAGE_ERROR_TEXT",
  });
  expect(await countUploads()).toBe(1);
  // The first refused file ends the submission, so neither the other files nor the application are
  // sent.
  expect(await sandbox.received("/kyc")).toEqual([]);
  const [{ body }] = await sandbox.received("/log");
  // `data` holds the fields of the refused upload, with `ext` taken from the end of the file name,
  // and `extra` holds the server's reply unchanged.
  expect(body).toEqual({
    type: "upload_kyc",
    data: {
      file: { uri: "data:,front.jpg", type: "image/jpeg", name: "front.jpg" },
      folder: "kyc/1003",
      ext: "jpg",
    },
    extra: reply,
  });
});

// Codes 3 and 4 have their own texts, and only 3 names a step to return to. Code 6 stands for an
// unlisted code and `{}` for a reply without one; both end in the general text.
test.each([
  [{ code: 3 }, "APPLICATION_FORM_UPDATE_KYC_ERROR_EMAIL_TEXT", "USER_KYC_STEP_BASIC_INFORMATION"],
  [{ code: 4 }, "APPLICATION_FORM_UPDATE_KYC_ERROR_PHONE_TEXT", undefined],
  [{ code: 6 }, "ALERT_MESSAGE_ERROR_GENERAL_TEXT", undefined],
  [{}, "ALERT_MESSAGE_ERROR_GENERAL_TEXT", undefined],
])("the rejection %j has an error text and, if needed, the step to correct", async (reply, textKey, step) => {
  const session = await sandbox.login("thao");
  // No `count` is given here, unlike in the tests above; each case submits only once. For the `{}`
  // row the reply is just `{ success: false }`.
  await sandbox.control("faults", { path: "/kyc", reply: { success: false, ...reply } });
  await expect(submitApplication(session, createApplication(), texts, () => {})).rejects.toMatchObject({
    textKey,
    step,
  });
});
