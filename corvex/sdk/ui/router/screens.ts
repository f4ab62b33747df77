import { onDemand } from "kit/layers/onDemand";
import type { ComponentType } from "react";
import type { ScreenName, ScreenProps } from "./screenOptions";

const loadCalls = () => import("../calls/CallComponents");
const loadChat = () => import("./chatScreens");

/** The component of each screen, whose code is loaded when it first opens. */
export const screens: { [Name in ScreenName]?: ComponentType<ScreenProps<Name>> } = {
  ActionsSheetComponent: onDemand(async () => (await loadChat()).ActionsSheetComponent),
  CallLogsComponent: onDemand(async () => (await import("../calls/CallLogsComponent")).CallLogsComponent),
  ChatComponent: onDemand(async () => (await loadChat()).ChatComponent),
  ConversationsComponent: onDemand(async () => (await loadChat()).ConversationsComponent),
  GroupComponent: onDemand(async () => (await loadChat()).GroupComponent),
  GroupInputNameComponent: onDemand(async () => (await loadChat()).GroupInputNameComponent),
  ImageGalleryComponent: onDemand(async () => (await loadChat()).ImageGalleryComponent),
  LocationMapComponent: onDemand(async () => (await loadChat()).LocationMapComponent),
  NumberPadComponent: onDemand(async () => (await import("../calls/NumberPadComponent")).NumberPadComponent),
  SelectLocationComponent: onDemand(async () => (await loadChat()).SelectLocationComponent),
  SelectMemberComponent: onDemand(async () => (await loadChat()).SelectMemberComponent),
  SelectMembersComponent: onDemand(async () => (await loadChat()).SelectMembersComponent),
  SelectPhoneNumberComponent: onDemand(
    async () => (await import("../calls/SelectPhoneNumberComponent")).SelectPhoneNumberComponent,
  ),
  SketchDrawingComponent: onDemand(async () => (await loadChat()).SketchDrawingComponent),
  StickerDetailsComponent: onDemand(async () => (await loadChat()).StickerDetailsComponent),
  StickerListComponent: onDemand(async () => (await loadChat()).StickerListComponent),
  UserComponent: onDemand(async () => (await loadChat()).UserComponent),
  VideoCallComponent: onDemand(async () => (await loadCalls()).VideoCallComponent),
  VoiceCallComponent: onDemand(async () => (await loadCalls()).VoiceCallComponent),
};
