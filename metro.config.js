const { join } = require("node:path");
const { getDefaultConfig } = require("expo/metro-config");

const config = getDefaultConfig(__dirname);

config.resolver.assetExts.push("woff2");
// Metro's watcher must not follow what the application never imports.
config.resolver.blockList = ["dist", "test-results"].map(
  (folder) => new RegExp(`^${join(__dirname, folder).replace(/[\\/.]/g, "\\$&")}[\\/]`),
);

module.exports = config;
