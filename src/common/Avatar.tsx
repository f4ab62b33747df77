/*
 * Shows an agent's picture as a thumbnail of the configured avatar size, with the theme's default
 * avatar as the fallback.
 */
import type { ImageStyle, StyleProp } from "react-native";
import { thumbnailUrl } from "../api/files";
import { Config } from "../Config";
import { useTheme } from "../themes/useTheme";
import { ImageWithDefault } from "./ImageWithDefault";

interface Props {
  /** The URL of the agent's picture. */
  picture: string | null | undefined;
  style: StyleProp<ImageStyle>;
}

/** An agent's picture, or the default avatar. */
export function Avatar({ picture, style }: Props) {
  const theme = useTheme();
  // The `&&` passes an empty, null or undefined picture on as the `uri`, so a thumbnail URL is
  // built only for an actual picture.
  return (
    <ImageWithDefault
      source={{ uri: picture && thumbnailUrl(picture, Config.IMAGE_SIZES.USER_AVATAR) }}
      defaultSource={theme.IMAGE_AVATAR}
      resizeMode="cover"
      style={style}
    />
  );
}
