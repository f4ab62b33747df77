import type { RequestPermission } from "./requestPermissionTypes";

/** Only Android wants to be asked beforehand; elsewhere the first use asks by itself. */
export const requestPermission: RequestPermission = async () => true;
