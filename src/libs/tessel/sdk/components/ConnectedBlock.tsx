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

/** Waits until the service knows the user. If it has not answered, it is asked again now and on each pull. */
export function ConnectedBlock({ emptyText, children }: Props) {
  const { TesselCore } = useTesselSdk();
  const user = useConnectedUser();
  const { loading, reload } = useRecord(() => TesselCore.waitForUser());
  if (user) return <Fragment key={user.UserID}>{children}</Fragment>;
  return <MiddleTextComponent isLoading={loading} emptyText={emptyText} onRefresh={reload} />;
}
