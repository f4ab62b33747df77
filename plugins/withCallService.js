const { AndroidConfig, withAndroidManifest } = require("expo/config-plugins");

const service = {
  "android:name": "com.asterinet.react.bgactions.RNBackgroundActionsTask",
  "android:exported": "false",
  // Must match the type with which the application starts the service, or Android stops the application.
  "android:foregroundServiceType": "microphone",
};

/** Declares the foreground service that keeps a call running in the background. */
module.exports = (config) =>
  withAndroidManifest(config, (changed) => {
    const application = AndroidConfig.Manifest.getMainApplicationOrThrow(changed.modResults);
    const others = (application.service ?? []).filter(
      ({ $ }) => $["android:name"] !== service["android:name"],
    );
    application.service = [...others, { $: service }];
    return changed;
  });
