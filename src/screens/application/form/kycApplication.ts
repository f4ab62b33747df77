/*
 * Describes the data of the application form, its initial state and the order of its steps. The
 * screen keeps one KycApplication and replaces it on each change, and the steps get it together
 * with a callback that names the changed field.
 */
import type { PickedFile } from "kit/platform/files/pickedFile";
import { DomainConstants } from "../../../constants/DomainConstants";

/** The fields of the application form. */
export interface KycApplication {
  referrer: string;
  facebook: string;
  personalPicture: PickedFile | null;
  gender: number;
  fullname: string;
  city: string;
  email: string;
  /** "YYYY-MM-DD" */
  birthday: string;
  identityNumber: string;
  experience: string;
  intendedWorkingTimePerDay: string;
  expectedIncomePerMonth: string;
  identityCardFrontImage: PickedFile | null;
  identityCardBackImage: PickedFile | null;
  videoCastingDemo: PickedFile | null;
}

/**
 * The type parameter ties the value to the field: "city" accepts only a string, "videoCastingDemo"
 * a file or null.
 */
export type OnFieldDataChanged = <Name extends keyof KycApplication>(
  name: Name,
  value: KycApplication[Name],
) => void;

export interface StepProps {
  data: KycApplication;
  onFieldDataChanged: OnFieldDataChanged;
}

/**
 * This object is shared by every reset, so changes must go into a copy. Its preset gender lets the
 * gender check pass without a press.
 */
export const emptyApplication: KycApplication = {
  referrer: "",
  facebook: "",
  personalPicture: null,
  gender: DomainConstants.USER_KYC_GENDER_FEMALE,
  fullname: "",
  city: "",
  email: "",
  birthday: "",
  identityNumber: "",
  experience: "",
  intendedWorkingTimePerDay: "",
  expectedIncomePerMonth: "",
  identityCardFrontImage: null,
  identityCardBackImage: null,
  videoCastingDemo: null,
};

/** The steps of the application form, in order. */
export const steps = [
  DomainConstants.USER_KYC_STEP_BASIC_INFORMATION,
  DomainConstants.USER_KYC_STEP_ADVANCED_INFORMATION,
  DomainConstants.USER_KYC_STEP_IDENTITY_CARD_IMAGES,
  DomainConstants.USER_KYC_STEP_CASTING_VIDEO_DEMO,
] as const;

/**
 * Derived from the array, so a new step there extends this type as well.
 */
export type Step = (typeof steps)[number];
