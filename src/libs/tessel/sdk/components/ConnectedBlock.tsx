import { useRecord } from "kit/hooks/useRecord";
import { Fragment, type ReactNode } from "react";
import type { TextKey } from "../languages/Language";
import { useConnectedUser, useTesselSdk } from "../useTesselSdk";
import { MiddleTextComponent } from "./MiddleTextComponent";

interface Props {
  emptyText: TextKey;
  /** Begins anew for another user. */
  children: ReactNode;
}

/** Waits until the service knows the user. If it has not answered, it is asked again now. */
export function ConnectedBlock({ emptyText, children }: Props) {
  const { TesselCore } = useTesselSdk();
  const user = useConnectedUser();
  const { loading, failed, reload } = useRecord(() => TesselCore.waitForUser());
  if (user) return <Fragment key={user.UserID}>{children}</Fragment>;
  return (
    <MiddleTextComponent isLoading={loading} hasFailed={failed} emptyText={emptyText} onRefresh={reload} />
  );
}
