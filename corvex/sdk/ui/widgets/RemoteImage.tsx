import { useRef, useState } from "react";
import { Image, type ImageProps } from "react-native";
import { useReload } from "../useCorvexSdk";

/** A picture from the file server. If loading fails, it is retried after the next reconnect. */
export function RemoteImage(props: Omit<ImageProps, "onError">) {
  const [attempt, setAttempt] = useState(0);
  const hasFailed = useRef(false);
  useReload(() => {
    if (!hasFailed.current) return;
    hasFailed.current = false;
    setAttempt(attempt + 1);
  });
  return (
    <Image
      key={attempt}
      {...props}
      onError={() => {
        hasFailed.current = true;
      }}
    />
  );
}
