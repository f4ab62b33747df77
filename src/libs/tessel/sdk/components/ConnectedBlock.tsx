import { useRecord } from "kit/hooks/useRecord";
import { type ComponentProps, Fragment, type ReactNode } from "react";
import { type TesselFailure, TesselReturnCodes } from "../core/TesselReturnCodes";
import { useConnectedUser, useTesselSdk } from "../useTesselSdk";
import { MiddleTextComponent } from "./MiddleTextComponent";

interface Props extends Pick<ComponentProps<typeof MiddleTextComponent>, "look" | "emptyText"> {
  /** Begins anew for another user. */
  children: ReactNode;
}

/** Waits until the service knows the user. If it has not answered, it is asked again now. */
export function ConnectedBlock({ children, ...message }: Props) {
  const { TesselCore } = useTesselSdk();
  const user = useConnectedUser();
  const { loading, error, reload } = useRecord(() => TesselCore.waitForUser());
  // Without a token that the service knows, to ask again would help nobody.
  const hasFailed =
    (error as TesselFailure | null)?.code === TesselReturnCodes.RETURN_CODE_ERROR_HTTP_REQUEST;
  if (user) return <Fragment key={user.UserID}>{children}</Fragment>;
  return <MiddleTextComponent {...message} isLoading={loading} hasFailed={hasFailed} onRefresh={reload} />;
}
