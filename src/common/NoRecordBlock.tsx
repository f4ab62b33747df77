import type { ComponentProps } from "react";
import { RefusedError } from "../api/request";
import { NothingBlock } from "./NothingBlock";

interface Props extends Omit<ComponentProps<typeof NothingBlock>, "failed"> {
  /** Why `useRecord` has no record. */
  error: unknown;
}

/** Stands where a record would be. What the server refuses is not there; anything else may be asked for again. */
export const NoRecordBlock = ({ error, ...props }: Props) => (
  <NothingBlock failed={error !== null && !(error instanceof RefusedError)} {...props} />
);
