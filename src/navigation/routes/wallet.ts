import { RouteNames } from "../../constants/RouteNames";
import { screen, stack } from "../stack";

export const withdrawRoutes = stack({
  [RouteNames.NAVIGATION_SCREEN_TELESALE_WITHDRAW_HISTORY]: screen(
    async () =>
      (await import("../../screens/telesale/wallet/withdraw/WithdrawHistoryScreen")).WithdrawHistoryScreen,
  ),
  [RouteNames.NAVIGATION_SCREEN_TELESALE_WITHDRAW_DETAIL]: screen(
    async () =>
      (await import("../../screens/telesale/wallet/withdraw/WithdrawDetailScreen")).WithdrawDetailScreen,
  ),
  [RouteNames.NAVIGATION_SCREEN_TELESALE_WITHDRAW_FORM]: screen(
    async () =>
      (await import("../../screens/telesale/wallet/withdraw/WithdrawFormScreen")).WithdrawFormScreen,
  ),
});

export const transactionRoutes = stack({
  [RouteNames.NAVIGATION_SCREEN_TELESALE_TRANSACTION_HISTORY]: screen(
    async () =>
      (await import("../../screens/telesale/wallet/transactions/TransactionHistoryScreen"))
        .TransactionHistoryScreen,
  ),
});
