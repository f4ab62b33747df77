import { onDemand } from "kit/layers/onDemand";
import type { ComponentType } from "react";
import type { ScreenName, ScreenProps } from "./screenOptions";

/** The component of each screen, whose code is loaded when it first opens. */
export const screens: { [Name in ScreenName]?: ComponentType<ScreenProps<Name>> } = {
  ActionsSheetComponent: onDemand(
    async () => (await import("../widgets/ActionsSheetComponent")).ActionsSheetComponent,
  ),
  ConversationsComponent: onDemand(
    async () => (await import("../conversations/ConversationsComponent")).ConversationsComponent,
  ),
};
