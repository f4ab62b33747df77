/*
 * Supplies a component for each screen name and fetches the code behind them through a dynamic
 * import. The components all come from one module, so the first screen that opens, or an earlier
 * call of loadScreens, brings in the code for the others as well. Loading ahead is optional: a
 * failure is swallowed and the promise still resolves, so a caller cannot tell from it whether the
 * screens are ready.
 */
import { onDemand } from "kit/layers/onDemand";
import { loadCode } from "kit/sdk/loadCode";
import type { ComponentType } from "react";
import type { ScreenName, ScreenProps } from "./screenOptions";

/**
 * The entries below and loadScreens share this function. Importing a module that has already
 * loaded resolves to the same module, so calling it once per screen costs no second load.
 */
const loadChat = () => import("./chatScreens");

/** Before anybody calls: a call that comes in rings here only once there is a screen to answer it on. */
export const loadScreens = () => loadCode(loadChat).catch(() => {});

/** The component of each screen, whose code is loaded when it first opens. */
export const screens: { [Name in ScreenName]?: ComponentType<ScreenProps<Name>> } = {
  ActionsSheetComponent: onDemand(async () => (await loadChat()).ActionsSheetComponent),
  CallLogsComponent: onDemand(async () => (await loadChat()).CallLogsComponent),
  ChatComponent: onDemand(async () => (await loadChat()).ChatComponent),
  ConversationsComponent: onDemand(async () => (await loadChat()).ConversationsComponent),
  GroupComponent: onDemand(async () => (await loadChat()).GroupComponent),
  GroupInputNameComponent: onDemand(async () => (await loadChat()).GroupInputNameComponent),
  ImageGalleryComponent: onDemand(async () => (await loadChat()).ImageGalleryComponent),
  LocationMapComponent: onDemand(async () => (await loadChat()).LocationMapComponent),
  NumberPadComponent: onDemand(async () => (await loadChat()).NumberPadComponent),
  SelectLocationComponent: onDemand(async () => (await loadChat()).SelectLocationComponent),
  SelectMemberComponent: onDemand(async () => (await loadChat()).SelectMemberComponent),
  SelectMembersComponent: onDemand(async () => (await loadChat()).SelectMembersComponent),
  SelectPhoneNumberComponent: onDemand(async () => (await loadChat()).SelectPhoneNumberComponent),
  SketchDrawingComponent: onDemand(async () => (await loadChat()).SketchDrawingComponent),
  StickerDetailsComponent: onDemand(async () => (await loadChat()).StickerDetailsComponent),
  StickerListComponent: onDemand(async () => (await loadChat()).StickerListComponent),
  UserComponent: onDemand(async () => (await loadChat()).UserComponent),
  VideoCallComponent: onDemand(async () => (await loadChat()).VideoCallComponent),
  VoiceCallComponent: onDemand(async () => (await loadChat()).VoiceCallComponent),
};
