/*
 * Loads the inbox page by page and marks one or all of its entries as read, through request
 * functions that reject unless the server reports success.
 */
import type { Paged, PageQuery } from "./records/common";
import type { Notification } from "./records/notification";
import type { Id } from "./records/user";
import { get, post } from "./request";

export function getNotifications(token: string, query: PageQuery) {
  return get<{ notifications: Paged<Notification> }>(token, ["notifications"], query);
}

export function readNotification(token: string, id: Id) {
  return post(token, ["notifications", id, "read"]);
}

export function readAllNotifications(token: string) {
  return post(token, ["notifications", "readAll"]);
}
