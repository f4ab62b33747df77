import { device } from "kit/platform/device/device";
import type { Position } from "kit/platform/device/getCurrentPosition";
import type { CallCreateReply, CallCreateRequest } from "../../../api/records/call";
import { CallConstants } from "../../../constants/CallConstants";
import type { JobCallTarget } from "./JobCall";

export function callCreateRequest(
  { job, contact, number }: JobCallTarget,
  position: Position | null,
): CallCreateRequest {
  return {
    call_from_os: device.os,
    app_name: device.appName,
    app_version: `${device.appVersion}.${device.updateLabel}`,
    call_center_provider: CallConstants.CALL_CENTER_PROVIDER_SIP,
    job_id: job.id,
    data_id: contact.id,
    script_id: job.scripts?.[0]?.id ?? "",
    to: contact.phone ?? "",
    tags: "",
    ...(number && { number_id: number.id }),
    ...position,
  };
}

/** The string to dial. In addition to the contact's number, it contains the number to call from and the call ID. */
export const sipDialString = ({ job, contact }: JobCallTarget, { call, number }: CallCreateReply): string =>
  [number.phoneRegisterOut, job.id, call.id, contact.phone].join("_");
