import { useGoingAlong } from "../hooks/useGoingAlong";
import { Alert } from "./alert";
import type { AlertApi } from "./alertTypes";

/** For an alert that asks something: it goes with the component, while one that only tells stays until it is read. */
export function useQuestion(): AlertApi["alert"] {
  const goesAlong = useGoingAlong();
  return (...question) => goesAlong(Alert.alert(...question));
}
