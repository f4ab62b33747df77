import type { ComponentProps } from "react";
import { RefusedError } from "../api/request";
import { NothingBlock } from "./NothingBlock";

interface Props extends Omit<ComponentProps<typeof NothingBlock>, "failed"> {
  /** The error that `useRecord` returns. */
  error: unknown;
}

/**
 * Shown while a record is not loaded. If the server has rejected the request, there is no such record. After other
 * errors there is a button to retry.
 */
export const NoRecordBlock = ({ error, ...props }: Props) => (
  <NothingBlock failed={error !== null && !(error instanceof RefusedError)} {...props} />
);
