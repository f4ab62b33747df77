/*
 * Runs checkStep on an application that is complete except for the change named in each row, and
 * compares the result with the English text, or with null for a valid step. Rows that break
 * several fields at once pin down the order of the checks, since only the first error may be
 * returned.
 */
import { EnglishTextTable as texts } from "../../../languages/EnglishTextTable";
import { checkStep } from "./checkStep";
import { emptyApplication, type KycApplication, type Step } from "./kycApplication";

/**
 * The checks ask only whether a file is present, so one file can serve for all pictures and the
 * video.
 */
const file = { uri: "file:///1.jpg", mimeType: "image/jpeg", name: "1.jpg", size: 1 };
/**
 * The gender comes from the empty application, which already has one. The referrer code and the
 * Facebook link stay empty, and the first row proves that both are optional.
 */
const completeApplication: KycApplication = {
  ...emptyApplication,
  fullname: "Lê Thu Thảo",
  city: "Hà Nội",
  identityNumber: "001199012345",
  birthday: "1999-02-03",
  email: "thao@example.com",
  personalPicture: file,
  experience: "nothing",
  intendedWorkingTimePerDay: "about_2h",
  expectedIncomePerMonth: "about_5m",
  identityCardFrontImage: file,
  identityCardBackImage: file,
  videoCastingDemo: file,
};

const basic = "USER_KYC_STEP_BASIC_INFORMATION";
const advanced = "USER_KYC_STEP_ADVANCED_INFORMATION";
const images = "USER_KYC_STEP_IDENTITY_CARD_IMAGES";
const video = "USER_KYC_STEP_CASTING_VIDEO_DEMO";

// The second row has a name and an identity number of exactly 4 characters, the shortest that
// pass. In the fourth row both the referrer code and the name are wrong, and the code wins because
// it is checked earlier.
test.each<[Step, Partial<KycApplication>, string | null]>([
  [basic, {}, null],
  [basic, { fullname: "Thảo", identityNumber: "1234" }, null],
  [basic, { referrer: "1001", facebook: "https://example.com/thao" }, null],
  [basic, { referrer: "12a", fullname: "" }, "Referrer code is invalid format"],
  [basic, { facebook: "example.com/thao" }, "Facebook link is invalid format"],
  [basic, { fullname: "", city: "" }, "Fullname can't be left blank"],
  [basic, { fullname: "Lan" }, "Fullname must be at least 4 characters"],
  [basic, { city: "", identityNumber: "" }, "City can't be left blank"],
  [basic, { identityNumber: "" }, "Identity number can't be left blank"],
  [basic, { identityNumber: "12a4" }, "Identity number is invalid format"],
  [basic, { identityNumber: "123" }, "Identity number must be at least 4 characters"],
  [basic, { birthday: "", email: "" }, "Birthday can't be left blank"],
  [basic, { email: "" }, "Email can't be left blank"],
  [basic, { email: "thao@" }, "Email is invalid format"],
  [advanced, {}, null],
  [advanced, { personalPicture: null, experience: "" }, "Personal picture can't be left blank"],
  [advanced, { experience: "", intendedWorkingTimePerDay: "" }, "Experience can't be left blank"],
  [advanced, { intendedWorkingTimePerDay: "" }, "Intended working time per day can't be left blank"],
  [advanced, { expectedIncomePerMonth: "" }, "Expected income per month can't be left blank"],
  [images, {}, null],
  [
    images,
    { identityCardFrontImage: null, identityCardBackImage: null },
    "Identity card front image can't be left blank",
  ],
  [images, { identityCardBackImage: null }, "Identity card back image can't be left blank"],
  [video, {}, null],
  [video, { videoCastingDemo: null }, "Casting video can't be left blank"],
])("step %s with %j has the error %s", (step, change, message) => {
  // The change is spread last so that it overrides the complete values.
  expect(checkStep(step, { ...completeApplication, ...change }, texts)).toBe(message);
});
