import { useRetryWhenOnline } from "kit/hooks/useRetryWhenOnline";
import { useState } from "react";
import { Image, type ImageSourcePropType, type ImageStyle, type StyleProp } from "react-native";

interface Props {
  uri: string | undefined;
  /** Shown if there is no picture or if it cannot be loaded. */
  defaultSource: ImageSourcePropType;
  style: StyleProp<ImageStyle>;
  /** The record that the picture belongs to, such as a post. When it changes, a failed picture is loaded again. */
  subject?: unknown;
}

export function FallbackImageComponent({ uri, defaultSource, style, subject }: Props) {
  const [failure, setFailure] = useState<Pick<Props, "uri" | "subject"> | null>(null);
  const hasFailed = failure !== null && failure.uri === uri && failure.subject === subject;
  useRetryWhenOnline(hasFailed, () => setFailure(null));
  return (
    <Image
      source={uri && !hasFailed ? { uri } : defaultSource}
      style={style}
      resizeMode="cover"
      onError={() => setFailure({ uri, subject })}
    />
  );
}
