import { useCloseOnUnmount } from "../hooks/useCloseOnUnmount";
import { Alert } from "./alert";
import type { AlertApi } from "./alertTypes";

/**
 * Returns a function that shows a confirmation dialog. The dialog closes when the component unmounts. For messages that
 * the user must read, use `Alert` instead: it stays open until the user closes it.
 */
export function useConfirmation(): AlertApi["alert"] {
  const closeOnUnmount = useCloseOnUnmount();
  return (...alertArguments) => closeOnUnmount(Alert.alert(...alertArguments));
}
