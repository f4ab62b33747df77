import { useState } from "react";
import {
  Image,
  type ImageResizeMode,
  type ImageSourcePropType,
  type ImageStyle,
  type StyleProp,
} from "react-native";
import { useAppEvent } from "../CoreInstances";
import { EventNames } from "../constants/EventNames";
import { useTheme } from "../themes/useTheme";

interface Props {
  source?: { uri?: string | null } | null;
  defaultSource?: ImageSourcePropType;
  style?: StyleProp<ImageStyle>;
  resizeMode?: ImageResizeMode;
}

/** A picture from the network. If loading fails, the default picture is shown until the next refresh. */
export function ImageWithDefault({ source, defaultSource, style, resizeMode = "contain" }: Props) {
  const theme = useTheme();
  const [failedUri, setFailedUri] = useState<string | null>(null);
  // Screens with banners emit this event when the agent pulls down to refresh.
  useAppEvent(EventNames.EVENT_NAME_TELESALE_BANNERS_SHOULD_REFRESH, () => setFailedUri(null));
  const uri = source?.uri;
  const image = uri && uri !== failedUri ? { uri } : defaultSource;

  if (!image) return null;
  return (
    <Image
      source={image}
      style={[theme.COMMON_IMAGE_WITH_DEFAULT_BLOCK_STYLE, style]}
      resizeMode={resizeMode}
      onError={() => uri && setFailedUri(uri)}
    />
  );
}
