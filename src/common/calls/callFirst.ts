import { useFirstPlace } from "kit/layers/firstPlace";
import { SnapshotSource } from "kit/sdk/SnapshotSource";
import { useLayoutEffect } from "react";
import { useCoreInstances } from "../../CoreInstances";

class CoveredChat extends SnapshotSource<{ key: number | null }> {
  constructor() {
    super({ key: null });
  }

  /** Answers how to show the chat again. */
  cover(key: number) {
    this.change({ key });
    return () => this.change({ key: null });
  }
}

/** The chat screen on top when a telephone call came in: it steps aside with all below it. */
export const coveredChat = new CoveredChat();

/**
 * For the screen of a telephone call that comes in: sheets, questions and the screens of chats, which are drawn
 * above it, step aside as they are. What opens during the call lies above it as ever.
 */
export function useCallFirst(isShown: boolean) {
  const getCoreInstances = useCoreInstances();
  useFirstPlace(isShown);
  useLayoutEffect(() => {
    const chat = isShown ? getCoreInstances().CorvexSdk?.getSnapshot().navigation.at(-1) : undefined;
    return chat && coveredChat.cover(chat.key);
  }, [isShown, getCoreInstances]);
}
