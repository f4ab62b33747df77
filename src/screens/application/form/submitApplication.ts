import type { PickedFile } from "kit/platform/files/pickedFile";
import { uploadFields, uploadFile } from "../../../api/files";
import { sendKyc } from "../../../api/kyc";
import type { AuthenticatedData, UserKyc } from "../../../api/records/user";
import { RefusedError } from "../../../api/request";
import { DomainConstants } from "../../../constants/DomainConstants";
import type { TextTable } from "../../../languages/TextTables";
import { DiagnosticLog } from "../../../services/DiagnosticLog";
import type { KycApplication, Step } from "./kycApplication";

/** A failed submission, with the key of the error text for the agent. */
export class SubmissionError extends Error {
  override name = "SubmissionError";

  constructor(
    readonly textKey: keyof TextTable,
    /** The step that the form opens, so that the agent can correct the error. undefined: it stays on the last step. */
    readonly step?: Step,
  ) {
    super("The application was not submitted");
  }
}

const fileFields = [
  ["identityCardFrontImage", "APPLICATION_FORM_UPLOAD_IDENTITY_CARD_FRONT_IMAGE_ERROR_TEXT"],
  ["identityCardBackImage", "APPLICATION_FORM_UPLOAD_IDENTITY_CARD_BACK_IMAGE_ERROR_TEXT"],
  ["personalPicture", "APPLICATION_FORM_UPLOAD_PERSONAL_PICTURE_IMAGE_ERROR_TEXT"],
  ["videoCastingDemo", "APPLICATION_FORM_UPLOAD_VIDEO_CASTING_DEMO_ERROR_TEXT"],
] as const;

const submissionErrors: Record<number, SubmissionError> = {
  3: new SubmissionError(
    "APPLICATION_FORM_UPDATE_KYC_ERROR_EMAIL_TEXT",
    DomainConstants.USER_KYC_STEP_BASIC_INFORMATION,
  ),
  4: new SubmissionError("APPLICATION_FORM_UPDATE_KYC_ERROR_PHONE_TEXT"),
};

/** The URLs of uploaded files, so that a retry skips them. A file that is picked again is uploaded again. */
const uploadedUrls = new WeakMap<PickedFile, string>();

/** Resolves with the response. If the server rejects the request, reports this to the diagnostic log. */
async function withRejectionLog<Result>(
  token: string,
  data: unknown,
  response: Promise<Result>,
): Promise<Result> {
  try {
    return await response;
  } catch (error) {
    if (error instanceof RefusedError) {
      DiagnosticLog.send(token, { type: "upload_kyc", data, extra: error.reply });
    }
    throw error;
  }
}

async function upload({ token, user }: AuthenticatedData, file: PickedFile): Promise<string> {
  const storedUrl = uploadedUrls.get(file);
  if (storedUrl) return storedUrl;
  const fields = { ...uploadFields(file, `kyc/${user.uid}`), ext: file.name.split(".").pop() };
  const response = await withRejectionLog(token, fields, uploadFile(token, fields));
  uploadedUrls.set(file, response.file);
  return response.file;
}

/**
 * Uploads the four files one by one, then sends the application with their URLs. Rejects with a `SubmissionError`.
 *
 * @param onProgress receives the loading text of each request
 */
export async function submitApplication(
  session: AuthenticatedData,
  application: KycApplication,
  texts: TextTable,
  onProgress: (text: string) => void,
): Promise<UserKyc> {
  const urls: string[] = [];
  for (const [field, errorTextKey] of fileFields) {
    onProgress(`${texts.APPLICATION_FORM_UPLOADING_FILES_TEXT} (${urls.length + 1}/${fileFields.length})`);
    const file = application[field];
    try {
      if (!file) throw new Error("The file is missing, although the form requires it");
      urls.push(await upload(session, file));
    } catch {
      throw new SubmissionError(errorTextKey);
    }
  }

  onProgress(texts.APPLICATION_FORM_UPDATING_KYC_TEXT);
  const [identity_front = "", identity_back = "", personal_photo = "", video_demo = ""] = urls;
  const request = {
    referrer: application.referrer,
    fb: application.facebook,
    gender: application.gender,
    fullname: application.fullname,
    city: application.city,
    identity: application.identityNumber,
    birthday: application.birthday,
    email: application.email,
    personal_photo,
    experiences: application.experience,
    hourperday: application.intendedWorkingTimePerDay,
    expected_income: application.expectedIncomePerMonth,
    identity_front,
    identity_back,
    video_demo,
  };
  try {
    return (await withRejectionLog(session.token, request, sendKyc(session.token, request))).kyc;
  } catch (error) {
    const code = error instanceof RefusedError ? error.code : null;
    throw (
      (code !== null && submissionErrors[code]) || new SubmissionError("ALERT_MESSAGE_ERROR_GENERAL_TEXT")
    );
  }
}
