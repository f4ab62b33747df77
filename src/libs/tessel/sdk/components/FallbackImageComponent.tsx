import { useState } from "react";
import { Image, type ImageSourcePropType, type ImageStyle, type StyleProp } from "react-native";

interface Props {
  uri: string | undefined;
  /** Stands for a picture that there is none of, or that cannot be loaded. */
  defaultSource: ImageSourcePropType;
  style: StyleProp<ImageStyle>;
}

export function FallbackImageComponent({ uri, defaultSource, style }: Props) {
  const [failedUri, setFailedUri] = useState<string>();
  return (
    <Image
      source={uri && uri !== failedUri ? { uri } : defaultSource}
      style={style}
      resizeMode="cover"
      onError={() => setFailedUri(uri)}
    />
  );
}
