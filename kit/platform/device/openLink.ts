/*
 * Hands a URL to the system after its scheme has passed the check; a failed opening becomes false.
 */
import { Linking } from "react-native";
import { isSafeLink, pageSchemes } from "./links";
import type { OpenLink } from "./openLinkTypes";

export const openLink: OpenLink = async (url, schemes = pageSchemes) => {
  if (!isSafeLink(url, schemes)) return false;
  try {
    await Linking.openURL(url);
    return true;
  } catch {
    return false;
  }
};
