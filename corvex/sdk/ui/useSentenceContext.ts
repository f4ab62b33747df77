/*
 * Gathers what is needed to word a message: the text lookup, the own user id, the names and the
 * group type. The snapshots of `People` cause the re-render, while the effect only requests the
 * users.
 */
import { useSnapshot } from "kit/hooks/useSnapshot";
import { useEffect } from "react";
import type { LastChatMessage } from "../core/records/chat";
import { getMentionedUserIds, type SentenceContext } from "./model/sentences";
import { useCorvexSdk } from "./useCorvexSdk";

/** The data for the sentences about a message. Missing names are loaded, and the component re-renders. */
export function useSentenceContext(message: LastChatMessage): SentenceContext {
  const { CorvexCore, Language, People } = useCorvexSdk();
  const users = useSnapshot(People, (snapshot) => snapshot.users);
  // No group is requested here, so the type is undefined while `People` does not have the group.
  const groupType = useSnapshot(People, ({ groups }) => groups.get(message.chatId)?.type);
  useEffect(() => {
    for (const userId of getMentionedUserIds(message)) People.loadUserOnce(userId);
  }, [People, message]);
  return {
    getText: Language.getText,
    myId: CorvexCore.authenticatedUser?.userId,
    // Gives an empty string until the user is loaded, so callers need no check for undefined.
    nameOf: (userId) => users.get(userId)?.fullname ?? "",
    groupType,
  };
}
