const { join } = require("node:path");
const { getDefaultConfig } = require("expo/metro-config");
const { cuttingEntry } = require("./scripts/cutEntry");

const config = getDefaultConfig(__dirname);

config.resolver.assetExts.push("woff2");
// Metro's watcher must not follow what the application never imports.
config.resolver.blockList = ["dist", "test-results"].map(
  (folder) => new RegExp(`^${join(__dirname, folder).replace(/[\\/.]/g, "\\$&")}[\\/]`),
);

// Settings are written into the code, so a build with other settings must not find the old code in the cache.
config.cacheVersion = JSON.stringify(
  Object.entries(process.env)
    .filter(([name]) => name.startsWith("EXPO_PUBLIC_"))
    .sort(),
);

// Phones run a module when it is first needed, not when the application starts; browsers would gain nothing.
config.transformer.getTransformOptions = async (_, { platform }) => ({
  transform: { experimentalImportSupport: true, inlineRequires: platform !== "web" },
});

config.serializer.customSerializer = cuttingEntry(config.serializer.customSerializer);

module.exports = config;
