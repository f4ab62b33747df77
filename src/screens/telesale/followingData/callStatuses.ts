import { DomainConstants } from "../../../constants/DomainConstants";

/** How a contact's last call ended, in the order of the filter; `name` is the middle of its text and style keys. */
export const callStatuses = [
  { value: DomainConstants.JOB_FOLLOWING_DATA_CALL_STATUS_TYPE_CONVERTED, name: "CONVERTED" },
  { value: DomainConstants.JOB_FOLLOWING_DATA_CALL_STATUS_TYPE_SUCCESS, name: "SUCCESS" },
  { value: DomainConstants.JOB_FOLLOWING_DATA_CALL_STATUS_TYPE_REJECTED, name: "REJECTED" },
  { value: DomainConstants.JOB_FOLLOWING_DATA_CALL_STATUS_TYPE_NOT_ANWSER, name: "NOT_ANSWER" },
  { value: DomainConstants.JOB_FOLLOWING_DATA_CALL_STATUS_TYPE_NEW, name: "NEW" },
  { value: DomainConstants.JOB_FOLLOWING_DATA_CALL_STATUS_TYPE_RELEASED, name: "RELEASED" },
  { value: DomainConstants.JOB_FOLLOWING_DATA_CALL_STATUS_TYPE_RETURNED, name: "RETURNED" },
  { value: DomainConstants.JOB_FOLLOWING_DATA_CALL_STATUS_TYPE_ERROR, name: "ERROR" },
  { value: DomainConstants.JOB_FOLLOWING_DATA_CALL_STATUS_TYPE_INVALID, name: "INVALID" },
  { value: DomainConstants.JOB_FOLLOWING_DATA_CALL_STATUS_TYPE_EXPIRED, name: "EXPIRED" },
] as const;
