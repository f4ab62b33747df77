import { useGoingAlong } from "../hooks/useGoingAlong";
import { Alert } from "./alert";
import type { AlertApi } from "./alertTypes";

/**
 * Returns a function that shows a confirmation dialog. The dialog closes when the component unmounts. For information,
 * use `Alert`, which stays open until the user closes it.
 */
export function useQuestion(): AlertApi["alert"] {
  const goesAlong = useGoingAlong();
  return (...question) => goesAlong(Alert.alert(...question));
}
