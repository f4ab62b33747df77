import type { StyleProp, TextStyle } from "react-native";
import { RefusedError } from "../api/request";
import { MiddleBlock } from "./MiddleBlock";
import { NothingBlock } from "./NothingBlock";

interface Props {
  loading: boolean;
  /** Why there is no account to show. */
  error: unknown;
  emptyText: string;
  textStyle?: StyleProp<TextStyle>;
  onRefresh: () => void;
  logoutText: string;
  onLogoutButtonPressed: () => void;
}

/**
 * Stands where the agent's own account would be. The server may have ended the session: without a way out the
 * agent would be stuck. A lost connection is no reason to leave.
 */
export function NoAccountBlock({ error, logoutText, onLogoutButtonPressed, ...props }: Props) {
  return error instanceof RefusedError ? (
    <MiddleBlock
      text={props.emptyText}
      textStyle={props.textStyle}
      onRefresh={props.onRefresh}
      buttonText={logoutText}
      onButtonPressed={onLogoutButtonPressed}
    />
  ) : (
    <NothingBlock {...props} failed />
  );
}
