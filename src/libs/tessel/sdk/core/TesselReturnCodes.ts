export const TesselReturnCodes = {
  RETURN_CODE_SUCCESS: "SUCCESS",
  /** The service cannot be reached, or its response is invalid. */
  RETURN_CODE_ERROR_HTTP_REQUEST: "ERR_HTTP_REQUEST",
  RETURN_CODE_ERROR_NOT_AUTHENTICATED: "ERR_NOT_AUTHENTICATED",
  RETURN_CODE_ERROR_UNEXPECTED_SEND_DATA: "ERR_UNEXPECTED_SEND_DATA",
  /** The service has rejected the request. */
  RETURN_CODE_ERROR_UNEXPECTED_RECEIVED_DATA: "ERR_UNEXPECTED_RECEIVED_DATA",
} as const;

type Codes = typeof TesselReturnCodes;

/** What every operation resolves with. */
export interface TesselResult<Data> {
  code: Codes["RETURN_CODE_SUCCESS"];
  data: Data;
}

/** What every operation rejects with. */
export interface TesselFailure {
  code: Exclude<Codes[keyof Codes], Codes["RETURN_CODE_SUCCESS"]>;
  message: string;
}

export const failure = (
  name: Exclude<keyof Codes, "RETURN_CODE_SUCCESS">,
  message: string,
): TesselFailure => ({ code: TesselReturnCodes[name], message });
