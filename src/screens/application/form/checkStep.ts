/*
 * Finds the first problem in the data of one form step and returns its text in the language of the
 * given table. checkStep picks the function for the step from a table, and that function tests its
 * fields one after another and stops at the first failure. No step looks at the fields of another
 * one, so a complete application has to pass all of them.
 */
import { ValidationHelper } from "../../../helpers/ValidationHelper";
import type { TextTable } from "../../../languages/TextTables";
import type { KycApplication, Step } from "./kycApplication";

/**
 * Applies to both the full name and the identity number, and is also printed in their messages.
 */
const MIN_LENGTH = 4;

function checkBasicInformation(data: KycApplication, texts: TextTable): string | null {
  // Puts the number between two translated parts, as in "Fullname must be at least 4 characters",
  // so the texts need no change when the minimum does.
  const getTooShortError = (start: string, end: string) => `${start} ${MIN_LENGTH} ${end}`;
  // A gender of 0 would count as not chosen, so the gender constants must be nonzero.
  if (!data.gender) return texts.APPLICATION_FORM_GENDER_EMPTY_ERROR_TEXT;
  // An empty code is allowed. Only an entered one has to be a number, so "12a" fails; the Facebook
  // link below follows the same pattern.
  if (data.referrer && !ValidationHelper.checkNumber(data.referrer)) {
    return texts.APPLICATION_FORM_REFERRER_VALIDATE_ERROR_TEXT;
  }
  if (data.facebook && !ValidationHelper.checkUrl(data.facebook)) {
    return texts.APPLICATION_FORM_FACEBOOK_VALIDATE_ERROR_TEXT;
  }
  if (!data.fullname) return texts.APPLICATION_FORM_FULLNAME_EMPTY_ERROR_TEXT;
  // Nothing is trimmed, so spaces count as characters. "Lan" with 3 fails.
  if (data.fullname.length < MIN_LENGTH) {
    return getTooShortError(
      texts.APPLICATION_FORM_FULLNAME_VALIDATE_ERROR_PART_1_TEXT,
      texts.APPLICATION_FORM_FULLNAME_VALIDATE_ERROR_PART_2_TEXT,
    );
  }
  if (!data.city) return texts.APPLICATION_FORM_CITY_EMPTY_ERROR_TEXT;
  if (!data.identityNumber) return texts.APPLICATION_FORM_IDENTITY_NUMBER_EMPTY_ERROR_TEXT;
  // The format is tested before the length: "12a4" is long enough but gets the format error, while
  // "123" gets the one about the length.
  if (!ValidationHelper.checkNumber(data.identityNumber)) {
    return texts.APPLICATION_FORM_IDENTITY_NUMBER_INVALID_ERROR_TEXT;
  }
  if (data.identityNumber.length < MIN_LENGTH) {
    return getTooShortError(
      texts.APPLICATION_FORM_IDENTITY_NUMBER_VALIDATE_ERROR_PART_1_TEXT,
      texts.APPLICATION_FORM_IDENTITY_NUMBER_VALIDATE_ERROR_PART_2_TEXT,
    );
  }
  if (!data.birthday) return texts.APPLICATION_FORM_BIRTHDAY_EMPTY_ERROR_TEXT;
  if (!data.email) return texts.APPLICATION_FORM_EMAIL_EMPTY_ERROR_TEXT;
  if (!ValidationHelper.checkEmail(data.email)) return texts.APPLICATION_FORM_EMAIL_INVALID_ERROR_TEXT;
  return null;
}

/**
 * The picture and the three answers only have to be present; their values are not compared with
 * the offered choices.
 */
function checkAdvancedInformation(data: KycApplication, texts: TextTable): string | null {
  if (!data.personalPicture) return texts.APPLICATION_FORM_PERSIONAL_PICTURE_EMPTY_ERROR_TEXT;
  if (!data.experience) return texts.APPLICATION_FORM_EXPERIENCE_EMPTY_ERROR_TEXT;
  if (!data.intendedWorkingTimePerDay) {
    return texts.APPLICATION_FORM_INTENDED_WORKING_TIME_PER_DAY_EMPTY_ERROR_TEXT;
  }
  if (!data.expectedIncomePerMonth) return texts.APPLICATION_FORM_EXPECTED_INCOME_PER_MONTH_EMPTY_ERROR_TEXT;
  return null;
}

function checkIdentityCardImages(data: KycApplication, texts: TextTable): string | null {
  if (!data.identityCardFrontImage) return texts.APPLICATION_FORM_IDENTITY_CARD_FRONT_IMAGE_EMPTY_ERROR_TEXT;
  if (!data.identityCardBackImage) return texts.APPLICATION_FORM_IDENTITY_CARD_BACK_IMAGE_EMPTY_ERROR_TEXT;
  return null;
}

function checkCastingVideo(data: KycApplication, texts: TextTable): string | null {
  return data.videoCastingDemo ? null : texts.APPLICATION_FORM_VIDEO_CASTING_DEMO_EMPTY_ERROR_TEXT;
}

/**
 * The Record type makes the compiler demand an entry here for each step that is added to the form.
 */
const checks: Record<Step, (data: KycApplication, texts: TextTable) => string | null> = {
  USER_KYC_STEP_BASIC_INFORMATION: checkBasicInformation,
  USER_KYC_STEP_ADVANCED_INFORMATION: checkAdvancedInformation,
  USER_KYC_STEP_IDENTITY_CARD_IMAGES: checkIdentityCardImages,
  USER_KYC_STEP_CASTING_VIDEO_DEMO: checkCastingVideo,
};

/** The first validation error of a step, as a text for the agent. null if the step is complete. */
export const checkStep = (step: Step, data: KycApplication, texts: TextTable) => checks[step](data, texts);
