/*
 * Defines separate stacks for withdrawals and for transactions. Neither names a first screen, so
 * the detail of a withdrawal can open without the history below it.
 */
import { RouteNames } from "../../constants/RouteNames";
import { stack } from "../stack";
import { workScreen } from "../workScreen";

export const withdrawRoutes = stack({
  [RouteNames.NAVIGATION_SCREEN_TELESALE_WITHDRAW_HISTORY]: workScreen("WithdrawHistoryScreen"),
  [RouteNames.NAVIGATION_SCREEN_TELESALE_WITHDRAW_DETAIL]: workScreen("WithdrawDetailScreen"),
  [RouteNames.NAVIGATION_SCREEN_TELESALE_WITHDRAW_FORM]: workScreen("WithdrawFormScreen"),
});

export const transactionRoutes = stack({
  [RouteNames.NAVIGATION_SCREEN_TELESALE_TRANSACTION_HISTORY]: workScreen("TransactionHistoryScreen"),
});
