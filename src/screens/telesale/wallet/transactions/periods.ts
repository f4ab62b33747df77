/*
 * Defines the choices of the transaction filter as plain data. Each one joins the number sent to
 * the server with the keys of its texts. The screen starts with `allTime`, builds its menu from
 * the list and shows the title of the selected period.
 */
import { DomainConstants } from "../../../../constants/DomainConstants";
import type { TextTable } from "../../../../languages/TextTables";

export interface Period {
  /** The value that the server expects. */
  type: number;
  /**
   * A key and not the text itself, so these constants are independent of the language. The screen
   * looks the text up when it renders.
   */
  menuText: keyof TextTable;
  /** Shown above the list. `allTime` has none. */
  title?: keyof TextTable;
}

/**
 * Serves as the initial filter and as the last menu option. It has to be declared before
 * `periods`, whose array reads it while the module loads. Without a title, the screen leaves out
 * the line above the list.
 */
export const allTime: Period = {
  type: DomainConstants.DATE_TIME_FILTER_TYPE_ALL,
  menuText: "TELESALE_TRANSACTION_DATE_TIME_FILTER_ACTION_SHEET_OPTION_ALL_TEXT",
};

/** The periods that agents can filter by, in the order of the menu. */
export const periods: readonly Period[] = [
  {
    type: DomainConstants.DATE_TIME_FILTER_TYPE_TODAY,
    menuText: "TELESALE_TRANSACTION_DATE_TIME_FILTER_ACTION_SHEET_OPTION_TODAY_TEXT",
    title: "TELESALE_TRANSACTION_DATE_TIME_FILTER_TITLE_TYPE_TODAY_TEXT",
  },
  {
    type: DomainConstants.DATE_TIME_FILTER_TYPE_YESTERDAY,
    menuText: "TELESALE_TRANSACTION_DATE_TIME_FILTER_ACTION_SHEET_OPTION_YESTERDAY_TEXT",
    title: "TELESALE_TRANSACTION_DATE_TIME_FILTER_TITLE_TYPE_YESTERDAY_TEXT",
  },
  {
    type: DomainConstants.DATE_TIME_FILTER_TYPE_THIS_WEEK,
    menuText: "TELESALE_TRANSACTION_DATE_TIME_FILTER_ACTION_SHEET_OPTION_THIS_WEEK_TEXT",
    title: "TELESALE_TRANSACTION_DATE_TIME_FILTER_TITLE_TYPE_THIS_WEEK_TEXT",
  },
  {
    type: DomainConstants.DATE_TIME_FILTER_TYPE_LAST_WEEK,
    menuText: "TELESALE_TRANSACTION_DATE_TIME_FILTER_ACTION_SHEET_OPTION_LAST_WEEK_TEXT",
    title: "TELESALE_TRANSACTION_DATE_TIME_FILTER_TITLE_TYPE_LAST_WEEK_TEXT",
  },
  {
    type: DomainConstants.DATE_TIME_FILTER_TYPE_THIS_MONTH,
    menuText: "TELESALE_TRANSACTION_DATE_TIME_FILTER_ACTION_SHEET_OPTION_THIS_MONTH_TEXT",
    title: "TELESALE_TRANSACTION_DATE_TIME_FILTER_TITLE_TYPE_THIS_MONTH_TEXT",
  },
  {
    type: DomainConstants.DATE_TIME_FILTER_TYPE_LAST_MONTH,
    menuText: "TELESALE_TRANSACTION_DATE_TIME_FILTER_ACTION_SHEET_OPTION_LAST_MONTH_TEXT",
    title: "TELESALE_TRANSACTION_DATE_TIME_FILTER_TITLE_TYPE_LAST_MONTH_TEXT",
  },
  allTime,
];
