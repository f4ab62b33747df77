import { useEffect, useEffectEvent } from "react";
import { Image, View } from "react-native";
import { AppDescriptor } from "../AppDescriptor";
import type { AuthenticatedData } from "../api/records/user";
import { getUserInfo } from "../api/user";
import { useCoreInstances } from "../CoreInstances";
import { LanguageTypes } from "../constants/LanguageTypes";
import { RouteNames } from "../constants/RouteNames";
import { StorageKeys } from "../constants/StorageKeys";
import { ThemeTypes } from "../constants/ThemeTypes";
import { loadTexts } from "../languages/useTexts";
import { preloadHome } from "../navigation/routes/tabs";
import { KeyValueStorage } from "../services/KeyValueStorage";
import { useStoreActions } from "../store/hooks";
import { useTheme } from "../themes/useTheme";

/** Limits how long the logo is shown while the server checks the stored session. */
const SESSION_CHECK_TIMEOUT_MS = 30_000;

const { KEY_LANGUAGE_TYPE, KEY_THEME_TYPE, KEY_AUTHENTICATION_DATA } = StorageKeys;

/** Returns the stored language or theme, or the default if this version of the application does not support it. */
const readStoredType = <Value extends string>(
  supportedTypes: Record<string, Value>,
  storedRecord: unknown,
  defaultType: Value,
) => {
  const type = (storedRecord as { type?: unknown } | null)?.type;
  return Object.values(supportedTypes).find((value) => value === type) ?? defaultType;
};

async function restoreSession(storedSession: unknown): Promise<AuthenticatedData | null> {
  if (!storedSession) return null;
  const token = String((storedSession as { token?: unknown }).token ?? "");
  try {
    const { user } = await getUserInfo(token, { timeout: SESSION_CHECK_TIMEOUT_MS });
    return user ? { token, user } : null;
  } catch {
    return null;
  }
}

/** Restores the language, theme and session, then opens the login screen or the area for the agent's status. */
export function SplashScreen() {
  const theme = useTheme();
  const getCoreInstances = useCoreInstances();
  const { changeLanguage, changeTheme, changeAuthenticatedData } = useStoreActions();

  const start = useEffectEvent(async () => {
    const { NavigationService, SessionService } = getCoreInstances();
    const storedValues: Record<string, unknown> = await KeyValueStorage.multiGet({
      keys: [KEY_LANGUAGE_TYPE, KEY_THEME_TYPE, KEY_AUTHENTICATION_DATA],
    }).catch(() => ({}));
    const language = readStoredType(
      LanguageTypes,
      storedValues[KEY_LANGUAGE_TYPE],
      LanguageTypes.LANGUAGE_TYPE_VN,
    );
    await loadTexts(language);
    changeLanguage(language);
    changeTheme(readStoredType(ThemeTypes, storedValues[KEY_THEME_TYPE], ThemeTypes.THEME_TYPE_CLASSIC));

    const sessionRequest = restoreSession(storedValues[KEY_AUTHENTICATION_DATA]);
    // Preload the home screen during the request: most agents with a stored session continue there.
    if (storedValues[KEY_AUTHENTICATION_DATA]) preloadHome();
    const session = await sessionRequest;
    if (session) return SessionService.startSession(session);
    changeAuthenticatedData(null);
    NavigationService.resetTo(RouteNames.NAVIGATION_SCREEN_AUTHENTICATION);
  });

  useEffect(() => {
    start();
  }, []);

  return (
    <View style={[theme.SCREEN_BLOCK_STYLE, theme.SPLASH_BLOCK_STYLE]}>
      <Image
        source={theme.IMAGE_LOGO}
        style={theme.SPLASH_LOGO_IMAGE_STYLE}
        accessibilityLabel={AppDescriptor.displayName}
      />
    </View>
  );
}
