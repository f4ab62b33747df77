import type { RequestPermission } from "./requestPermissionTypes";

/** Only Android requires a request in advance. Elsewhere the first use triggers it. */
export const requestPermission: RequestPermission = async () => true;
