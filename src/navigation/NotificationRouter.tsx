import { useForeground } from "kit/hooks/useForeground";
import { useEffect, useEffectEvent, useState } from "react";
import { registerDeviceToken } from "../api/authentication";
import { useCoreInstances } from "../CoreInstances";
import { LoadingLayer } from "../common/LoadingLayer";
import { PushNotificationManager } from "../services/PushNotificationManager";
import { useAuthenticatedData } from "../store/hooks";
import { openNotification } from "./openNotification";
import { useAppNavigation } from "./useAppNavigation";

/** Lets the server send notices to this device, and opens what a pressed notice is about. */
export function NotificationRouter() {
  const navigation = useAppNavigation();
  const getCoreInstances = useCoreInstances();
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
    // Who is not at work yet has no screen that a notice could open.
    const isAtWork = navigation.getActiveRouteName()?.includes("TELESALE");
    if (!notification || !isAtWork || !openNotification(navigation, notification)) return;
    // An open sheet is about the screen below it. What an action waits for stays until the action ends.
    const { AppFullscreenModal } = getCoreInstances();
    if (AppFullscreenModal.getContent()?.type !== LoadingLayer) AppFullscreenModal.clearContent();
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
