import { useRecord } from "kit/hooks/useRecord";
import { type ComponentProps, Fragment, type ReactNode } from "react";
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
  const { loading, failed, reload } = useRecord(() => TesselCore.waitForUser());
  if (user) return <Fragment key={user.UserID}>{children}</Fragment>;
  return <MiddleTextComponent {...message} isLoading={loading} hasFailed={failed} onRefresh={reload} />;
}
