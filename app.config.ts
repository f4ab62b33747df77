import type { ConfigContext, ExpoConfig } from "expo/config";
import reasons from "./src/languages/en/iphone.json";

const { UPDATES_URL, UPDATES_CERTIFICATE, GOOGLE_SERVICES_FILE } = process.env;

/** Completes app.json with settings from the environment and from other files. */
export default ({ config }: ConfigContext): ExpoConfig => ({
  ...(config as ExpoConfig),
  // iPhones do not request a permission without a reason for it in Info.plist. The user sees the translated reasons
  // from `locales` in app.json.
  ios: { ...config.ios, infoPlist: { ...config.ios?.infoPlist, ...reasons.ios } },
  android: { ...config.android, googleServicesFile: GOOGLE_SERVICES_FILE || undefined },
  runtimeVersion: { policy: "appVersion" },
  // Updates contain code, so they are disabled without a certificate to verify their signature.
  updates:
    UPDATES_URL && UPDATES_CERTIFICATE
      ? {
          url: UPDATES_URL,
          checkAutomatically: "NEVER",
          codeSigningCertificate: UPDATES_CERTIFICATE,
          codeSigningMetadata: { keyid: "main", alg: "rsa-v1_5-sha256" },
        }
      : { enabled: false },
});
