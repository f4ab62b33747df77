import { styleTable } from "kit/look/styleTable";

/** The feed itself has a look of its own. */
export const intranetStyles = styleTable({
  TELESALE_INTRANET_FEED_LIST_ITEMS_BLOCK_STYLE: { flex: 1, marginTop: 20 },
});
