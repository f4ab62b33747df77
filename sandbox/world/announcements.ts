/*
 * Holds the sample banners, grouped by the key of the place where they appear. The data is fixed,
 * and `action` tells how to read `extra`: a job id for "job", an address for "website" and a
 * post's key for "social". Banners with an empty action have no `extra`.
 */
import type { Banner } from "../../src/api/records/home";
import { marketPostKey } from "./feed";

/**
 * Ids are unique across all groups, not just within one: banner 5 repeats the content of banner 2
 * under its own id.
 */
export const banners: Record<string, Banner[]> = {
  "krl-home-banner": [
    {
      id: 1,
      display: "image",
      data: "sandbox://pictures/banner-coffee.png",
      action: "job",
      extra: 103,
      title: "Tuần lễ cà phê",
    },
    {
      id: 2,
      display: "image",
      data: "sandbox://pictures/banner-headset.png",
      action: "website",
      extra: "sandbox://information/meo-goi",
      title: "5 mẹo cho cuộc gọi đầu tiên",
    },
    {
      id: 3,
      display: "html",
      data: "<p><b>Bảo trì tổng đài</b><br>Chủ nhật, 1 đến 3 giờ sáng.</p>",
      action: "",
    },
    {
      id: 6,
      display: "image",
      data: "sandbox://pictures/banner-market.png",
      action: "social",
      extra: marketPostKey,
      title: "Chợ phiên tháng này",
    },
  ],
  "job-banner": [
    {
      id: 4,
      display: "image",
      data: "sandbox://pictures/banner-invite.png",
      action: "website",
      extra: "sandbox://information/moi-ban",
      title: "Rủ bạn bè cùng làm",
    },
  ],
  "account-banner": [
    {
      id: 5,
      display: "image",
      data: "sandbox://pictures/banner-headset.png",
      action: "website",
      extra: "sandbox://information/meo-goi",
      title: "5 mẹo cho cuộc gọi đầu tiên",
    },
  ],
  "transaction-banner": [
    {
      id: 7,
      display: "image",
      data: "sandbox://pictures/banner-coins.png",
      action: "",
      title: "Rút trước 17 giờ",
    },
  ],
};
