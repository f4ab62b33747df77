const ignore = ["/node_modules/", "/dist/", "/e2e/"];

const screens = {
  transformIgnorePatterns: [
    "/node_modules/(?!(.pnpm|react-native|@react-native|@react-native-community|expo|@expo|@expo-google-fonts|react-navigation|@react-navigation|@native-html|@noble|stringify-entities|character-entities|native-base|react-redux|standard-navigation))",
  ],
  setupFiles: ["<rootDir>/src/testing/setup.ts"],
  // With the React Compiler, as the application is built. Components that a test makes up stay as they are.
  transform: {
    "^((?!/node_modules/|\\.test\\.).)*\\.tsx?$": [
      "babel-jest",
      { caller: { name: "metro", bundler: "jest", supportsReactCompiler: true } },
    ],
  },
};

// Code without screens runs in plain Node; what draws runs in the React Native preset.
module.exports = {
  testTimeout: 30_000,
  projects: [
    {
      displayName: "node",
      testEnvironment: "node",
      testMatch: [
        "<rootDir>/{sandbox,scripts}/**/*.test.ts",
        "<rootDir>/{src/libs/sip,corvex/sdk/core,kit/sdk}/**/*.test.ts",
      ],
      transform: { "\\.[jt]sx?$": ["babel-jest", { presets: ["babel-preset-expo"] }] },
      transformIgnorePatterns: ["/node_modules/(?!(@noble)/)"],
      testPathIgnorePatterns: ignore,
    },
    {
      displayName: "app",
      preset: "jest-expo",
      testMatch: ["<rootDir>/{src,kit,corvex}/**/*.test.{ts,tsx}"],
      testPathIgnorePatterns: [
        ...ignore,
        "<rootDir>/src/libs/sip/",
        "<rootDir>/corvex/sdk/core/",
        "<rootDir>/kit/sdk/",
      ],
      ...screens,
    },
    // The whole application, once with the files of each phone.
    ...["android", "ios"].map((platform) => ({
      preset: `jest-expo/${platform}`,
      testMatch: ["<rootDir>/index.test.tsx"],
      ...screens,
    })),
  ],
};
