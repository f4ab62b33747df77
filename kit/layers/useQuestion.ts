import { useGoingAlong } from "../hooks/useGoingAlong";
import { Alert } from "./alert";
import type { AlertApi } from "./alertTypes";

/** Shows a confirmation that closes with the component. For informational alerts use `Alert`: they stay until read. */
export function useQuestion(): AlertApi["alert"] {
  const goesAlong = useGoingAlong();
  return (...question) => goesAlong(Alert.alert(...question));
}
