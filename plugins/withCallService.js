const { AndroidConfig, withAndroidManifest } = require("expo/config-plugins");

const service = {
  "android:name": "com.asterinet.react.bgactions.RNBackgroundActionsTask",
  "android:exported": "false",
  // The same as where the application starts the service, or Android ends the application.
  "android:foregroundServiceType": "microphone",
};

/** Declares the service that lets a call go on behind other applications. */
module.exports = (config) =>
  withAndroidManifest(config, (changed) => {
    const application = AndroidConfig.Manifest.getMainApplicationOrThrow(changed.modResults);
    const others = (application.service ?? []).filter(
      ({ $ }) => $["android:name"] !== service["android:name"],
    );
    application.service = [...others, { $: service }];
    return changed;
  });
