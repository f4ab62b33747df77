import { useRef, useState } from "react";
import { Image, type ImageProps } from "react-native";
import { useReload } from "../useCorvexSdk";

/** A picture from the file host. One that did not arrive is asked for again whenever the connection is new. */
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
