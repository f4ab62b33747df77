import type { ConfigContext, ExpoConfig } from "expo/config";
import reasons from "./src/languages/en/iphone.json";

const { UPDATES_URL, UPDATES_CERTIFICATE, GOOGLE_SERVICES_FILE } = process.env;

/** Adds to app.json what differs from build to build. */
export default ({ config }: ConfigContext): ExpoConfig => ({
  ...(config as ExpoConfig),
  // An iPhone asks for a right only when its reason stands here, too, whatever language it then shows it in.
  ios: { ...config.ios, infoPlist: { ...config.ios?.infoPlist, ...reasons.ios } },
  android: { ...config.android, googleServicesFile: GOOGLE_SERVICES_FILE || undefined },
  runtimeVersion: { policy: "appVersion" },
  // An update is code: without a certificate to check its signature by, a build takes none.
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
