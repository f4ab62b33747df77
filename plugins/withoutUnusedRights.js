const { AndroidConfig, withInfoPlist } = require("expo/config-plugins");

/** Android permissions that libraries declare, but whose features the application does not use. */
const unused = [
  // The names of Wi-Fi networks.
  "android.permission.ACCESS_WIFI_STATE",
  // Badges on the application's icon, for the launchers of different manufacturers.
  "android.permission.READ_APP_BADGE",
  "com.anddoes.launcher.permission.UPDATE_COUNT",
  "com.htc.launcher.permission.READ_SETTINGS",
  "com.htc.launcher.permission.UPDATE_SHORTCUT",
  "com.huawei.android.launcher.permission.CHANGE_BADGE",
  "com.huawei.android.launcher.permission.READ_SETTINGS",
  "com.huawei.android.launcher.permission.WRITE_SETTINGS",
  "com.majeur.launcher.permission.UPDATE_BADGE",
  "com.oppo.launcher.permission.READ_SETTINGS",
  "com.oppo.launcher.permission.WRITE_SETTINGS",
  "com.sec.android.provider.badge.permission.READ",
  "com.sec.android.provider.badge.permission.WRITE",
  "com.sonyericsson.home.permission.BROADCAST_BADGE",
  "com.sonymobile.home.permission.PROVIDER_INSERT_BADGE",
  "me.everything.badger.permission.BADGE_COUNT_READ",
  "me.everything.badger.permission.BADGE_COUNT_WRITE",
];

/** Removes permissions and background modes that libraries add and the application does not need. */
module.exports = (config) =>
  withInfoPlist(AndroidConfig.Permissions.withBlockedPermissions(config, unused), (changed) => {
    const { UIBackgroundModes: modes } = changed.modResults;
    // Push notifications wake the application, so it needs no background fetch.
    changed.modResults.UIBackgroundModes = modes.filter((mode) => mode !== "fetch");
    return changed;
  });
