import type { StyleProp, TextStyle } from "react-native";
import { RefusedError } from "../api/request";
import { LoadStateBlock } from "./LoadStateBlock";
import { MiddleBlock } from "./MiddleBlock";

interface Props {
  loading: boolean;
  /** The error with which loading the account failed, if any. */
  error: unknown;
  emptyText: string;
  textStyle?: StyleProp<TextStyle>;
  onRefresh: () => void;
  logoutText: string;
  onLogoutButtonPressed: () => void;
}

/**
 * Shown while the agent's own account is not loaded. If the server rejected the request, the session may have ended,
 * so there is a button to log out. After other errors, such as a lost connection, there is one to retry.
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
    <LoadStateBlock {...props} failed />
  );
}
