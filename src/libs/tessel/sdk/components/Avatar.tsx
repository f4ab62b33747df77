import type { ImageStyle, StyleProp } from "react-native";
import type { FeedId } from "../core/records";
import { useTesselSdk } from "../useTesselSdk";
import { FallbackImageComponent } from "./FallbackImageComponent";

interface Props {
  userId: FeedId | undefined;
  style: StyleProp<ImageStyle>;
}

export function Avatar({ userId, style }: Props) {
  const { Delegate, Theme } = useTesselSdk();
  return (
    <FallbackImageComponent
      uri={userId === undefined ? undefined : Delegate.getAvatar(userId)}
      defaultSource={Theme.getImage("IMAGE_AVATAR")}
      style={style}
    />
  );
}
