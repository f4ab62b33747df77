import { useState } from "react";
import { Image, type ImageSourcePropType, type ImageStyle, type StyleProp } from "react-native";
import { useConnectionBack } from "./useConnectionBack";

interface Props {
  uri: string | undefined;
  /** Stands for a picture that there is none of, or that cannot be loaded. */
  defaultSource: ImageSourcePropType;
  style: StyleProp<ImageStyle>;
  /** What the picture is shown with. A picture that failed is tried again once something has happened to it. */
  subject?: unknown;
}

export function FallbackImageComponent({ uri, defaultSource, style, subject }: Props) {
  const [failure, setFailure] = useState<Pick<Props, "uri" | "subject"> | null>(null);
  const hasFailed = failure !== null && failure.uri === uri && failure.subject === subject;
  useConnectionBack(hasFailed, () => setFailure(null));
  return (
    <Image
      source={uri && !hasFailed ? { uri } : defaultSource}
      style={style}
      resizeMode="cover"
      onError={() => setFailure({ uri, subject })}
    />
  );
}
