import type { ImageSourcePropType } from "react-native";

/** Has pictures at hand before they show, so that no button is empty when the connection is lost. */
export type KeepImages = (images: Record<string, ImageSourcePropType>) => void;
