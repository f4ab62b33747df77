import type { PastCall } from "../../../api/records/call";
import { DomainConstants } from "../../../constants/DomainConstants";
import { DateTimeHelper } from "../../../helpers/DateTimeHelper";
import { PhoneNumberHelper } from "../../../helpers/PhoneNumberHelper";
import type { TextTable } from "../../../languages/TextTables";

/** The contact's name; an empty string if there is none. */
export const contactName = ({ data_provided, contact }: PastCall) => data_provided?.fullname || contact || "";

/** The contact's phone number, masked if the job requires it. */
export const contactPhone = ({ data_security, phone }: PastCall) =>
  String(data_security) === DomainConstants.JOB_SETTINGS_SERCURITY_LEVEL_MASKED
    ? PhoneNumberHelper.mask(phone)
    : (phone ?? "");

export const callTime = ({ call_at }: PastCall, texts: TextTable) =>
  DateTimeHelper.toListText(call_at ?? 0, texts);
