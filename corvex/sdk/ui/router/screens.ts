import { onDemand } from "kit/layers/onDemand";
import type { ComponentType } from "react";
import type { ScreenName, ScreenProps } from "./screenOptions";

/** The component of each screen, whose code is loaded when it first opens. */
export const screens: { [Name in ScreenName]?: ComponentType<ScreenProps<Name>> } = {
  ActionsSheetComponent: onDemand(
    async () => (await import("../widgets/ActionsSheetComponent")).ActionsSheetComponent,
  ),
  ChatComponent: onDemand(async () => (await import("../chat/ChatComponent")).ChatComponent),
  ConversationsComponent: onDemand(
    async () => (await import("../conversations/ConversationsComponent")).ConversationsComponent,
  ),
  GroupComponent: onDemand(async () => (await import("../people/GroupComponent")).GroupComponent),
  GroupInputNameComponent: onDemand(
    async () => (await import("../people/GroupInputNameComponent")).GroupInputNameComponent,
  ),
  ImageGalleryComponent: onDemand(
    async () => (await import("../gallery/ImageGalleryComponent")).ImageGalleryComponent,
  ),
  LocationMapComponent: onDemand(
    async () => (await import("../map/LocationMapComponent")).LocationMapComponent,
  ),
  SelectLocationComponent: onDemand(
    async () => (await import("../location/SelectLocationComponent")).SelectLocationComponent,
  ),
  SelectMemberComponent: onDemand(
    async () => (await import("../people/SelectMemberComponent")).SelectMemberComponent,
  ),
  SelectMembersComponent: onDemand(
    async () => (await import("../people/SelectMembersComponent")).SelectMembersComponent,
  ),
  SketchDrawingComponent: onDemand(
    async () => (await import("../drawing/SketchDrawingComponent")).SketchDrawingComponent,
  ),
  StickerDetailsComponent: onDemand(
    async () => (await import("../stickers/StickerDetailsComponent")).StickerDetailsComponent,
  ),
  StickerListComponent: onDemand(
    async () => (await import("../stickers/StickerListComponent")).StickerListComponent,
  ),
  UserComponent: onDemand(async () => (await import("../people/UserComponent")).UserComponent),
};
