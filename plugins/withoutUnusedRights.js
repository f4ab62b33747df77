const { AndroidConfig, withInfoPlist } = require("expo/config-plugins");

/** What libraries ask Android for, beyond what the application uses of them. */
const unused = [
  // Names of wireless networks.
  "android.permission.ACCESS_WIFI_STATE",
  // Numbers on the application's icon, for each maker's home screen.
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

/** Leaves out rights that come with libraries and that the application never needs. */
module.exports = (config) =>
  withInfoPlist(AndroidConfig.Permissions.withBlockedPermissions(config, unused), (changed) => {
    const { UIBackgroundModes: modes } = changed.modResults;
    // Messages wake an iPhone's application; it does not wake by itself to look for them.
    changed.modResults.UIBackgroundModes = modes.filter((mode) => mode !== "fetch");
    return changed;
  });
