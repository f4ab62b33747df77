import { styleTable } from "kit/look/styleTable";
import { backHeader } from "./looks";

/** The screens around the feed. The styles of the feed itself are in `src/libs/tessel/sdk/themes`. */
export const intranetStyles = styleTable({
  TELESALE_INTRANET_FEED_LIST_HEADER: backHeader,
  TELESALE_INTRANET_FEED_DETAIL_HEADER: backHeader,
  TELESALE_INTRANET_FEED_NEW_HEADER: backHeader,

  TELESALE_INTRANET_FEED_LIST_ITEMS_BLOCK_STYLE: { flex: 1, marginTop: 20 },
});
