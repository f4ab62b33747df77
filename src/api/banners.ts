import type { Banner, PopupData } from "./records/home";
import { get } from "./request";

export function getBanners(token: string, section: string) {
  return get<{ data: { data: Banner[] } }>(token, ["banners"], { section });
}

/** What the server wants to tell this agent at the start; null when there is nothing. */
export function getPopup(token: string) {
  return get<{ popup: PopupData | null }>(token, ["popup"]);
}
