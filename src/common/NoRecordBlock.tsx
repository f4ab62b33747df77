import type { ComponentProps } from "react";
import { RefusedError } from "../api/request";
import { LoadStateBlock } from "./LoadStateBlock";

interface Props extends Omit<ComponentProps<typeof LoadStateBlock>, "failed"> {
  /** The error that `useRecord` returns. */
  error: unknown;
}

/**
 * Shown while a record is not loaded. If the server has rejected the request, the record does not exist, so the empty
 * message is shown. After other errors, there is a button to retry.
 */
export const NoRecordBlock = ({ error, ...props }: Props) => (
  <LoadStateBlock failed={error !== null && !(error instanceof RefusedError)} {...props} />
);
