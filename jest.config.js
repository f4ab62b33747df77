// The agents' time zone. In UTC, a date or time that is converted wrongly would go unnoticed.
process.env.TZ = "Asia/Ho_Chi_Minh";

const ignore = ["/node_modules/", "/dist/", "/e2e/"];

const screens = {
  transformIgnorePatterns: [
    "/node_modules/(?!(.pnpm|react-native|@react-native|@react-native-community|expo|@expo|@expo-google-fonts|react-navigation|@react-navigation|@native-html|@noble|stringify-entities|character-entities|native-base|react-redux|standard-navigation))",
  ],
  setupFiles: ["<rootDir>/src/testing/setup.ts"],
  setupFilesAfterEnv: ["<rootDir>/src/testing/unmountAfterTest.ts"],
  // Compiles the application's files with the React Compiler, as in a build, but not the test files.
  transform: {
    // A sound is imported as an object with its path. jest-expo would import all sounds as the number 1.
    "\\.wav$": require.resolve("@react-native/jest-preset/jest/assetFileTransformer.js"),
    "^((?!/node_modules/|\\.test\\.).)*\\.tsx?$": [
      "babel-jest",
      { caller: { name: "metro", bundler: "jest", supportsReactCompiler: true } },
    ],
  },
};

// Tests of code without components run in plain Node, and all others with the React Native preset.
module.exports = {
  testTimeout: 30_000,
  // Restarts a worker that uses more memory than this. On a busy machine, large workers exit so slowly after the tests
  // that Jest kills them and prints a warning.
  workerIdleMemoryLimit: "500MB",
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
      setupFiles: ["<rootDir>/kit/testing/weriftTimers.ts"],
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
    // Starts the whole application, once with the files for Android and once with those for iPhones.
    ...["android", "ios"].map((platform) => ({
      preset: `jest-expo/${platform}`,
      testMatch: ["<rootDir>/index.test.tsx"],
      ...screens,
    })),
  ],
};
