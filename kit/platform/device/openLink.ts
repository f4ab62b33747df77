import { Linking } from "react-native";
import { isSafeLink, type LinkScheme, pageSchemes } from "./links";

/** Opens an address outside the application; answers false when it is none that may or can be opened. */
export async function openLink(url: string, schemes: readonly LinkScheme[] = pageSchemes): Promise<boolean> {
  if (!isSafeLink(url, schemes)) return false;
  try {
    await Linking.openURL(url);
    return true;
  } catch {
    return false;
  }
}
