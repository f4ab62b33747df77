// These screens share much of their code. Loaded one by one, the first page would have to bring what they share.
export { ChatComponent } from "../chat/ChatComponent";
export { ConversationsComponent } from "../conversations/ConversationsComponent";
export { SketchDrawingComponent } from "../drawing/SketchDrawingComponent";
export { ImageGalleryComponent } from "../gallery/ImageGalleryComponent";
export { SelectLocationComponent } from "../location/SelectLocationComponent";
export { LocationMapComponent } from "../map/LocationMapComponent";
export { GroupComponent } from "../people/GroupComponent";
export { GroupInputNameComponent } from "../people/GroupInputNameComponent";
export { SelectMemberComponent } from "../people/SelectMemberComponent";
export { SelectMembersComponent } from "../people/SelectMembersComponent";
export { UserComponent } from "../people/UserComponent";
export { StickerDetailsComponent } from "../stickers/StickerDetailsComponent";
export { StickerListComponent } from "../stickers/StickerListComponent";
export { ActionsSheetComponent } from "../widgets/ActionsSheetComponent";
