import type { ConfigContext, ExpoConfig } from "expo/config";
import reasons from "./src/languages/en/iphone.json";

const { UPDATES_URL, UPDATES_CERTIFICATE, GOOGLE_SERVICES_FILE } = process.env;

/** Adds the settings that differ between builds to app.json. */
export default ({ config }: ConfigContext): ExpoConfig => ({
  ...(config as ExpoConfig),
  // iPhones request a permission only if Info.plist contains the reason, even though they show the translated one.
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
