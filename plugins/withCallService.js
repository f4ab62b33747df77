const { AndroidConfig, withAndroidManifest } = require("expo/config-plugins");

const service = {
  "android:name": "com.asterinet.react.bgactions.RNBackgroundActionsTask",
  "android:exported": "false",
  // Must include the type that `keepCallRunning` starts the service with. Otherwise, the application crashes.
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
