import { useForeground } from "kit/hooks/useForeground";
import { useEffect, useEffectEvent, useState } from "react";
import { registerDeviceToken } from "../api/authentication";
import { RouteNames } from "../constants/RouteNames";
import { PushNotificationManager } from "../services/PushNotificationManager";
import { useAuthenticatedData } from "../store/hooks";
import { useAppNavigation } from "./useAppNavigation";
import { useOpenNotification } from "./useOpenNotification";

/** Registers the device for push notifications, and opens the screen of a pressed notification. */
export function NotificationRouter() {
  const navigation = useAppNavigation();
  const openNotification = useOpenNotification();
  const token = useAuthenticatedData()?.token;
  const [manager] = useState(() => new PushNotificationManager());

  // Registers the device once for each session, so that the next agent on the same phone also gets notifications. A
  // failed registration is not retried before the next login or start of the application.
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
    const routeName = navigation.getActiveRouteName();
    // While the agent sees the status of the KYC application, a press on any notification only reloads that status.
    // Other screens outside the working area (`telesaleRoutes`), such as the login, ignore notifications.
    if (routeName === RouteNames.NAVIGATION_SCREEN_APPLICATION_UNVERIFIED) navigation.resetTo(routeName);
    else if (routeName?.includes("TELESALE")) openNotification(notification);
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
