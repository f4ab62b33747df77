const { join } = require("node:path");
const { getDefaultConfig } = require("expo/metro-config");
const { cuttingEntry } = require("./scripts/cutEntry");

const config = getDefaultConfig(__dirname);

config.resolver.assetExts.push("woff2");
// Metro does not need to watch build and test output.
config.resolver.blockList = ["dist", "test-results"].map(
  (folder) => new RegExp(`^${join(__dirname, folder).replace(/[\\/.]/g, "\\$&")}[\\/]`),
);

// Settings are compiled into the code. So builds with different settings must not share a cache.
config.cacheVersion = JSON.stringify(
  Object.entries(process.env)
    .filter(([name]) => name.startsWith("EXPO_PUBLIC_"))
    .sort(),
);

// On phones, each module runs only when it is first used, so that the application starts faster. In browsers this would
// save no time.
config.transformer.getTransformOptions = async (_, { platform }) => ({
  transform: { experimentalImportSupport: true, inlineRequires: platform !== "web" },
});

config.serializer.customSerializer = cuttingEntry(config.serializer.customSerializer);

module.exports = config;
