import { styleTable } from "kit/look/styleTable";
import { backHeader } from "./looks";

/** The feed itself has a look of its own. */
export const intranetStyles = styleTable({
  TELESALE_INTRANET_FEED_LIST_HEADER: backHeader,
  TELESALE_INTRANET_FEED_DETAIL_HEADER: backHeader,
  TELESALE_INTRANET_FEED_NEW_HEADER: backHeader,

  TELESALE_INTRANET_FEED_LIST_ITEMS_BLOCK_STYLE: { flex: 1, marginTop: 20 },
});
