import { useRecord } from "kit/hooks/useRecord";
import { type ComponentProps, Fragment, type ReactNode } from "react";
import { type TesselFailure, TesselReturnCodes } from "../core/TesselReturnCodes";
import { useConnectedUser, useTesselSdk } from "../useTesselSdk";
import { MiddleTextComponent } from "./MiddleTextComponent";

interface Props extends Pick<ComponentProps<typeof MiddleTextComponent>, "look" | "emptyText"> {
  /** Remounted when another user logs in. */
  children: ReactNode;
}

/**
 * Shows its children once the service has accepted the user's token, and a message until then. If the last check of the
 * token got no response, it is repeated on mount.
 */
export function ConnectedBlock({ children, ...message }: Props) {
  const { TesselCore } = useTesselSdk();
  const user = useConnectedUser();
  const { loading, error, reload } = useRecord(() => TesselCore.waitForUser());
  // Only network errors can be retried. If the token is missing or rejected, the empty message is shown instead.
  const hasFailed =
    (error as TesselFailure | null)?.code === TesselReturnCodes.RETURN_CODE_ERROR_HTTP_REQUEST;
  if (user) return <Fragment key={user.UserID}>{children}</Fragment>;
  return <MiddleTextComponent {...message} isLoading={loading} hasFailed={hasFailed} onRefresh={reload} />;
}
