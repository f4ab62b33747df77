import { onLight } from "kit/look/onLight";
import { styleTable } from "kit/look/styleTable";
import { card, colors, radius, space, type } from "kit/look/tokens";
import { backHeader } from "./looks";

const logo = { width: 60, height: 60, borderRadius: radius.button, overflow: "hidden" } as const;
const informationCard = {
  ...card,
  flexDirection: "row",
  alignItems: "center",
  gap: 12,
  padding: space.card,
} as const;

export const companyLeaderboardStyles = styleTable({
  TELESALE_COMPANY_DETAIL_HEADER: backHeader,
  TELESALE_LEADERBOARD_MAIN_HEADER: backHeader,

  TELESALE_COMPANY_DETAIL_CONTENT_BLOCK_STYLE: { flex: 1 },
  // Empty, because the company and its jobs scroll as one list, which has the styles of job lists.
  TELESALE_COMPANY_DETAIL_SCROLL_BLOCK_STYLE: {},
  TELESALE_COMPANY_DETAIL_SCROLL_CONTAINER_STYLE: {},
  TELESALE_COMPANY_DETAIL_JOB_LIST_BLOCK_STYLE: {},
  TELESALE_COMPANY_DETAIL_TOP_BLOCK_STYLE: informationCard,
  TELESALE_COMPANY_DETAIL_LOGO_STYLE: logo,
  TELESALE_COMPANY_DETAIL_NO_LOGO_STYLE: { backgroundColor: colors.line },
  TELESALE_COMPANY_DETAIL_INFORMATION_BLOCK_STYLE: { flex: 1, gap: 8 },
  TELESALE_COMPANY_DETAIL_NAME_STYLE: { ...type.title, color: colors.text },
  TELESALE_COMPANY_DETAIL_START_CHAT_BUTTON_BLOCK_STYLE: {
    minHeight: 48,
    alignItems: "center",
    justifyContent: "center",
    paddingHorizontal: 12,
    borderWidth: 1.5,
    borderColor: colors.text2,
    borderRadius: radius.button,
  },
  TELESALE_COMPANY_DETAIL_START_CHAT_BUTTON_TEXT_STYLE: { ...type.bodyBold, color: colors.text2 },
  TELESALE_COMPANY_DETAIL_LABEL_TEXT_STYLE: {
    ...type.title,
    color: colors.text,
    marginTop: space.betweenSections,
    marginBottom: 8,
  },
  TELESALE_COMPANY_DETAIL_JOB_LIST_EMPTY_BLOCK_STYLE: { ...card, height: 100 },

  TELESALE_LEADERBOARD_MAIN_CONTENT_BLOCK_STYLE: { flex: 1, paddingTop: space.screen },
  TELESALE_LEADERBOARD_MAIN_JOB_BLOCK_STYLE: { ...informationCard, marginHorizontal: space.screen },
  TELESALE_LEADERBOARD_MAIN_JOB_COMPANY_LOGO_BLOCK_STYLE: logo,
  TELESALE_LEADERBOARD_MAIN_JOB_COMPANY_NO_LOGO_STYLE: { backgroundColor: colors.line },
  TELESALE_LEADERBOARD_MAIN_JOB_INFORMATION_BLOCK_STYLE: { flex: 1 },
  TELESALE_LEADERBOARD_MAIN_JOB_TITLE_TEXT_STYLE: { ...type.bodyBold, color: colors.text },
  TELESALE_LEADERBOARD_MAIN_JOB_SUBSCRIBLES_TEXT_STYLE: { ...type.secondary, color: colors.text2 },
  TELESALE_LEADERBOARD_MAIN_FILTER_BLOCK_STYLE: {
    ...card,
    flexDirection: "row",
    alignItems: "center",
    marginHorizontal: space.screen,
    paddingLeft: space.card,
    paddingRight: 4,
  },
  TELESALE_LEADERBOARD_MAIN_FILTER_MARGIN_TOP_STYLE: { marginTop: 20 },
  TELESALE_LEADERBOARD_MAIN_FILTER_TEXT_STYLE: { ...type.bodyBold, flex: 1, color: colors.text },
  TELESALE_LEADERBOARD_MAIN_FILTER_BUTTON_BLOCK_STYLE: {
    width: 48,
    height: 48,
    alignItems: "center",
    justifyContent: "center",
  },
  TELESALE_LEADERBOARD_MAIN_FILTER_BUTTON_IMAGE_STYLE: { width: 24, height: 24 },

  TELESALE_LEADERBOARD_MAIN_LIST_BLOCK_STYLE: { flex: 1 },
  TELESALE_LEADERBOARD_LIST_BLOCK_STYLE: { padding: space.screen },
  TELESALE_LEADERBOARD_LIST_ITEM_BLOCK_STYLE: {
    ...card,
    flexDirection: "row",
    alignItems: "center",
    gap: 12,
    marginTop: 8,
    paddingHorizontal: space.card,
    paddingVertical: 12,
  },
  TELESALE_LEADERBOARD_LIST_ITEM_FIRST_STYLE: { marginTop: 0 },
  TELESALE_LEADERBOARD_LIST_ITEM_ORDER_TEXT_STYLE: { ...type.title, minWidth: 30, color: colors.text },
  TELESALE_LEADERBOARD_LIST_ITEM_AVATAR_STYLE: { width: 48, height: 48, borderRadius: 24 },
  TELESALE_LEADERBOARD_LIST_ITEM_INFORMATION_BLOCK_STYLE: { flex: 1 },
  TELESALE_LEADERBOARD_LIST_ITEM_FULLNAME_TEXT_STYLE: { ...type.bodyBold, color: colors.text },
  /** For the agent's own row. Empty, because it already stands out: it shows "Me" instead of the name. */
  TELESALE_LEADERBOARD_LIST_ITEM_FULLNAME_BOLD_STYLE: {},
  TELESALE_LEADERBOARD_LIST_ITEM_POINT_TEXT_STYLE: type.secondaryBold,
  TELESALE_LEADERBOARD_LIST_ITEM_CALL_TEXT_STYLE: { color: onLight(colors.money) },
  TELESALE_LEADERBOARD_LIST_ITEM_EXP_TEXT_STYLE: { color: onLight(colors.experience) },
});
