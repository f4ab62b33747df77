import type { Banner, PopupData } from "./records/home";
import { get } from "./request";

export function getBanners(token: string, section: string) {
  return get<{ data: { data: Banner[] } }>(token, ["banners"], { section });
}

/** The popup to show when the application starts; null without one. */
export function getPopup(token: string) {
  return get<{ popup: PopupData | null }>(token, ["popup"]);
}
