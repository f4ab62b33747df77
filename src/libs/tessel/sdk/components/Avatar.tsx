import type { ImageStyle, StyleProp } from "react-native";
import type { FeedUser } from "../core/records";
import { useTesselSdk } from "../useTesselSdk";
import { FallbackImageComponent } from "./FallbackImageComponent";

interface Props {
  /** The user, or a post or comment by the user. Without a user ID, the default avatar is shown. */
  user: FeedUser | null;
  style: StyleProp<ImageStyle>;
}

export function Avatar({ user, style }: Props) {
  const { Delegate, Theme } = useTesselSdk();
  return (
    <FallbackImageComponent
      uri={user?.UserID ? Delegate.getAvatar(user.UserID) : undefined}
      defaultSource={Theme.getImage("IMAGE_AVATAR")}
      style={style}
      subject={user}
    />
  );
}
