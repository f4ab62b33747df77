import { useForeground } from "kit/hooks/useForeground";
import { useEffect, useEffectEvent, useState } from "react";
import { registerDeviceToken } from "../api/authentication";
import { RouteNames } from "../constants/RouteNames";
import { PushNotificationManager } from "../services/PushNotificationManager";
import { useAuthenticatedData } from "../store/hooks";
import { useAppNavigation } from "./useAppNavigation";
import { useOpenNotice } from "./useOpenNotice";

/** Lets the server send notices to this device, and opens what a pressed notice is about. */
export function NotificationRouter() {
  const navigation = useAppNavigation();
  const openNotice = useOpenNotice();
  const token = useAuthenticatedData()?.token;
  const [manager] = useState(() => new PushNotificationManager());

  // Once for each session: the next agent on the same phone gets notices too. A registration that fails waits
  // for the next login.
  useEffect(() => {
    let isCurrent = true;
    const register = async () => {
      const deviceToken = await manager.init();
      if (token && isCurrent) await registerDeviceToken(token, deviceToken);
    };
    register().catch(() => {});
    return () => {
      isCurrent = false;
    };
  }, [manager, token]);

  const checkClickedNotification = async () => {
    const notification = await manager.getInitialNotification().catch(() => null);
    if (!notification) return;
    const place = navigation.getActiveRouteName();
    // Who waits for the review learns its result from a fresh screen. Nobody else who is not at work yet has
    // one that a notice could open.
    if (place === RouteNames.NAVIGATION_SCREEN_APPLICATION_UNVERIFIED) navigation.resetTo(place);
    else if (place?.includes("TELESALE")) openNotice(notification);
  };

  const onNotificationOpened = useEffectEvent(checkClickedNotification);
  useEffect(() => {
    onNotificationOpened();
    manager.subscribe(() => onNotificationOpened());
    return () => manager.clear();
  }, [manager]);
  useForeground(checkClickedNotification);

  return null;
}
